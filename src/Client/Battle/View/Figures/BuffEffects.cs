namespace Yorunami.Client;

/// <summary>
/// The effects of the buffs on one unit: once when a buff is laid, or in a loop that goes with the unit while it lasts.
/// </summary>
internal sealed class BuffEffects(UnitFigure unit)
{
    /// <summary>A skill and the buffs that it lays often share an effect, which is then seen only once.</summary>
    private const float RepeatSeconds = 0.6f;

    private readonly List<Carried> carried = [];
    private readonly Dictionary<string, double> lastShown = [];

    public void Add(ShownBuff buff)
    {
        var kind = buff.Record.buffCategory?.targetType;
        var shown = Show(buff.Record);
        carried.AddRange(
            shown.Select(each => new Carried(buff, kind, each.Step, each.Avatar)).DefaultIfEmpty(new(buff, kind, null, null)));
    }

    public void Remove(ShownBuff buff)
    {
        foreach (var gone in carried.Where(each => each.Buff == buff && each.Avatar != null))
        {
            if (buff.Remaining == 0 && unit.IsStanding && gone.Avatar!.Particles?.Recipe?.Then is { } ending)
                unit.Stage.Effects.Play(ending, unit.PointOf("chest"), unit.OwnStyle);
            gone.Avatar!.Destroy();
        }
        carried.RemoveAll(each => each.Buff == buff);
    }

    public void Flash(MAttachBuff buff)
    {
        foreach (var (step, avatar) in Show(buff))
            if (avatar != null && Lasts(step)) avatar.Delay(avatar.Destroy, avatar.Particles?.Recipe?.Time ?? 0);
    }

    /// <summary>Plays one of the stage's own effects at the unit's feet, unless it has just been seen there.</summary>
    public void PlayOnce(string name)
    {
        if (IsFresh(StageEffects.Prefix + name)) unit.Stage.Effects.Play(name, unit.Ground, unit.OwnStyle);
    }

    public void Note(string effectName) => lastShown[effectName] = Clock.Time;

    public void AnswerBlow()
    {
        var answers = carried.Select(each => unit.Stage.Effects.RecipeOf(each.Step?.GetMEffect())?.Answer);
        foreach (var answer in answers.OfType<string>().Distinct())
            unit.Stage.Effects.Play(answer, unit.PointOf("chest"), unit.OwnStyle);
    }

    public bool Holds(EBuffTargetType kind)
    {
        foreach (var each in carried)
            if (each.Kind == kind) return true;
        return false;
    }

    public void Follow()
    {
        foreach (var (_, _, step, avatar) in carried)
        {
            if (avatar == null) continue;
            avatar.Box.Transform.Position = step!.effectPos.On(unit, step.effectPosSlot);
            avatar.Particles?.Opacity = unit.IsStanding ? 1 : 0;
        }
    }

    public void Clear()
    {
        foreach (var each in carried) each.Avatar?.Destroy();
        carried.Clear();
    }

    private static bool Lasts(MEffectListItem step) => step.GetMEffect()!.lifeTime <= 0;

    private bool IsFresh(string effectName) =>
        !lastShown.TryGetValue(effectName, out var time) || Clock.Time - time > RepeatSeconds;

    private List<(MEffectListItem Step, EffectAvatar? Avatar)> Show(MAttachBuff buff)
    {
        if (unit.IsStanding) EffectSounds.GetInstance().Play(buff.sound);
        var steps = MasterDataManage.GetMasterData<MEffectList>(buff.mEffectId)?.mEffectList ?? [];
        return [.. steps.Where(step => step.GetMEffect() is not null).Select(step => (step, Show(step)))];
    }

    private EffectAvatar? Show(MEffectListItem step) =>
        Lasts(step) || (unit.IsStanding && IsFresh(step.GetMEffect()!.effectName))
            ? unit.Stage.Effects.Play(step.GetMEffect()!, step.effectPos.On(unit, step.effectPosSlot), unit.OwnStyle)
            : null;

    private readonly record struct Carried(ShownBuff Buff, EBuffTargetType? Kind, MEffectListItem? Step, EffectAvatar? Avatar);
}

namespace Yorunami.Client;

/// <summary>
/// Plays the effects of the buffs on one unit: either once, when a buff is laid, or in a loop that follows the unit while the
/// buff lasts.
/// </summary>
internal sealed class BuffEffects(UnitFigure unit)
{
    // A skill often has the same effect as the buffs that it lays. Within so many seconds the same effect is shown only once.
    private const float RepeatSeconds = 0.6f;

    private readonly List<Carried> carried = [];

    // When each effect began last. StageEffects notes this whenever it plays an effect on the unit.
    private readonly Dictionary<string, double> lastShown = [];

    public void Add(ShownBuff buff)
    {
        var kind = buff.Record.buffCategory?.targetType;
        var shown = Show(buff.Record);
        foreach (var (step, avatar) in shown) carried.Add(new Carried(buff, kind, step, avatar));

        // Even without an effect the unit carries the buff.
        if (shown.Count == 0) carried.Add(new Carried(buff, kind, Step: null, Avatar: null));
    }

    public void Remove(ShownBuff buff)
    {
        foreach (var avatar in carried.Where(each => each.Buff == buff).Select(each => each.Avatar))
        {
            if (avatar == null) continue;

            // Some effects have an ending of their own, for a buff that has run out.
            var showsEnding = buff.Remaining == 0 && unit.IsStanding;
            if (showsEnding && avatar.Particles?.Recipe?.Then is { } ending)
                unit.Stage.Effects.Play(ending, unit.PointOf("chest"), unit.OwnStyle);
            avatar.Destroy();
        }

        carried.RemoveAll(each => each.Buff == buff);
    }

    /// <summary>Shows the effects of a buff once, also those that would otherwise be looped.</summary>
    public void Flash(MAttachBuff buff)
    {
        foreach (var (step, avatar) in Show(buff))
        {
            if (avatar != null && IsLooped(step)) avatar.Delay(avatar.Destroy, avatar.Particles?.Recipe?.Time ?? 0);
        }
    }

    public void PlayOnce(string name)
    {
        if (!WasJustShown(StageEffects.TemplatePrefix + name)) unit.Stage.Effects.Play(name, unit.Ground, unit.OwnStyle);
    }

    public void Note(string effectName) => lastShown[effectName] = Clock.Time;

    /// <summary>Shows the effects with which some buffs, such as a shield, answer a hit on their unit.</summary>
    public void AnswerBlow()
    {
        var answers = carried.Select(each => unit.Stage.Effects.RecipeOf(each.Step?.GetMEffect())?.Answer);
        foreach (var answer in answers.OfType<string>().Distinct())
            unit.Stage.Effects.Play(answer, unit.PointOf("chest"), unit.OwnStyle);
    }

    public bool Holds(EBuffTargetType kind)
    {
        // A plain loop allocates nothing: this is asked in every frame.
        foreach (var each in carried)
        {
            if (each.Kind == kind) return true;
        }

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

    private static bool IsLooped(MEffectListItem step) => step.GetMEffect()!.lifeTime <= 0;

    private bool WasJustShown(string effectName) =>
        lastShown.TryGetValue(effectName, out var time) && Clock.Time - time <= RepeatSeconds;

    private List<(MEffectListItem Step, EffectAvatar? Avatar)> Show(MAttachBuff buff)
    {
        if (unit.IsStanding) EffectSounds.GetInstance().Play(buff.sound);

        var shown = new List<(MEffectListItem, EffectAvatar?)>();
        foreach (var step in MasterDataManage.GetMasterData<MEffectList>(buff.mEffectId)?.mEffectList ?? [])
        {
            if (step.GetMEffect() is { } record) shown.Add((step, Show(step, record)));
        }

        return shown;
    }

    private EffectAvatar? Show(MEffectListItem step, MEffect record)
    {
        // A looped effect is played even if the unit doesn't stand yet. Follow hides it until then.
        var isShown = IsLooped(step) || (unit.IsStanding && !WasJustShown(record.effectName));
        if (!isShown) return null;
        return unit.Stage.Effects.Play(record, step.effectPos.On(unit, step.effectPosSlot), unit.OwnStyle);
    }

    // An effect of a buff on the unit. If the buff has no effects, Step and Avatar are null. If the effect wasn't played, only
    // Avatar is null.
    private readonly record struct Carried(ShownBuff Buff, EBuffTargetType? Kind, MEffectListItem? Step, EffectAvatar? Avatar);
}

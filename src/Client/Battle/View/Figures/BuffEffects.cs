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
        var shown = ShowAll(buff.Record);
        foreach (var (item, avatar) in shown) carried.Add(new Carried(buff, kind, item, avatar));

        // Even without an effect the unit carries the buff.
        if (shown.Count == 0) carried.Add(new Carried(buff, kind, Item: null, Avatar: null));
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
        foreach (var (item, avatar) in ShowAll(buff))
        {
            if (avatar != null && IsLooped(item)) avatar.Delay(avatar.Destroy, avatar.Particles?.Recipe?.Time ?? 0);
        }
    }

    public void PlayOnce(string name)
    {
        if (!WasJustShown(StageEffects.TemplatePrefix + name)) unit.Stage.Effects.Play(name, unit.Feet, unit.OwnStyle);
    }

    public void Note(string effectName) => lastShown[effectName] = Clock.Time;

    /// <summary>Shows the effects with which some buffs, such as a shield, answer a hit on their unit.</summary>
    public void AnswerBlow()
    {
        var answers = carried.Select(each => unit.Stage.Effects.RecipeOf(each.Item?.GetMEffect())?.Answer);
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
        foreach (var (_, _, item, avatar) in carried)
        {
            if (avatar == null) continue;
            avatar.Box.Transform.Position = item!.effectPos.On(unit, item.effectPosSlot);
            avatar.Particles?.Opacity = unit.IsStanding ? 1 : 0;
        }
    }

    public void Clear()
    {
        foreach (var each in carried) each.Avatar?.Destroy();
        carried.Clear();
    }

    private static bool IsLooped(MEffectListItem item) => item.GetMEffect()!.lifeTime <= 0;

    private bool WasJustShown(string effectName) =>
        lastShown.TryGetValue(effectName, out var time) && Clock.Time - time <= RepeatSeconds;

    private List<(MEffectListItem Item, EffectAvatar? Avatar)> ShowAll(MAttachBuff buff)
    {
        if (unit.IsStanding) EffectSounds.GetInstance().Play(buff.sound);

        var shown = new List<(MEffectListItem, EffectAvatar?)>();
        foreach (var item in MasterDataManage.GetMasterData<MEffectList>(buff.mEffectId)?.mEffectList ?? [])
        {
            if (item.GetMEffect() is { } record) shown.Add((item, ShowOne(item, record)));
        }

        return shown;
    }

    private EffectAvatar? ShowOne(MEffectListItem item, MEffect record)
    {
        // A looped effect is played even if the unit doesn't stand yet. Follow hides it until then.
        var isShown = IsLooped(item) || (unit.IsStanding && !WasJustShown(record.effectName));
        if (!isShown) return null;
        return unit.Stage.Effects.Play(record, item.effectPos.On(unit, item.effectPosSlot), unit.OwnStyle);
    }

    // An effect of a buff on the unit. If the buff has no effects, Item and Avatar are null. If the effect wasn't played, only
    // Avatar is null.
    private readonly record struct Carried(ShownBuff Buff, EBuffTargetType? Kind, MEffectListItem? Item, EffectAvatar? Avatar);
}

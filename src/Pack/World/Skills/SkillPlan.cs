namespace Yorunami.Pack;

/// <summary>What a skill does, as its text says.</summary>
public sealed class SkillPlan
{
    public required SourceRow Source { get; init; }
    public required string Text { get; init; }

    /// <summary>The targets that the first phrase of the skill's text names.</summary>
    public Aim Aim { get; set; } = Aim.Self;

    public bool IsLeaderSkill { get; set; }

    /// <summary>The element of the damage, or none if the text names none.</summary>
    public Element Element { get; set; }

    /// <summary>The damage in per cent of the user's attack or magic.</summary>
    public int Damage { get; set; }

    /// <summary>The healing in per cent of the user's magic.</summary>
    public int Healing { get; set; }

    /// <summary>
    /// The chance, in per cent, that the skill's effects reach a target. Effects on anybody else, such as the user, always work.
    /// </summary>
    public int Chance { get; set; } = 100;

    /// <summary>
    /// The id of a list of visual effects that only this skill shows, or 0 if the skill looks like others of its kind.
    /// </summary>
    public int OwnEffectList { get; set; }

    public List<(Aim Aim, LaidEffect Effect)> Effects { get; } = [];

    public IEnumerable<LaidEffect> EffectsOnTargets => Effects.Where(each => each.Aim == Aim).Select(each => each.Effect);

    public IEnumerable<IGrouping<Aim, LaidEffect>> EffectsOnOthers =>
        Effects.Where(each => each.Aim != Aim).GroupBy(each => each.Aim, each => each.Effect);

    /// <summary>The number by which the user's stat is multiplied for damage or healing; 0 if the skill does neither.</summary>
    public double Factor => (Damage > 0 ? Damage : Healing) / 100.0;

    public SkillKind Kind
    {
        get
        {
            if (Damage > 0) return SkillKind.Attack;
            return Healing > 0 ? SkillKind.Healing : KindOfEffectsOn(Aim);
        }
    }

    public static SkillKind KindOfEffectsOn(Aim aim) =>
        aim.Side switch { Side.Fallen => SkillKind.Revival, Side.Rivals => SkillKind.Harm, _ => SkillKind.Gain };
}

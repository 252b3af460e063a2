namespace Yorunami.Pack;

/// <summary>What an effect text promises.</summary>
public sealed class SkillPlan
{
    public required SourceRow Source { get; init; }
    public required string Text { get; init; }

    /// <summary>The targets of the first phrase: those that the skill is aimed at.</summary>
    public Aim Aim { get; set; } = Aim.Self;

    public bool IsLeader { get; set; }
    public Element Element { get; set; }

    /// <summary>Per cent of the user's stat.</summary>
    public int Damage { get; set; }

    /// <summary>Per cent of the user's magic.</summary>
    public int Healing { get; set; }

    /// <summary>How often in a hundred the effects land on a target. Effects for others always land.</summary>
    public int Chance { get; set; } = 100;

    /// <summary>An effect list of its own; 0 for the plain one of its kind.</summary>
    public int Show { get; set; }

    public List<(Aim Aim, LaidEffect Effect)> Effects { get; } = [];

    public IEnumerable<LaidEffect> OnTargets => Effects.Where(each => each.Aim == Aim).Select(each => each.Effect);

    public IEnumerable<IGrouping<Aim, LaidEffect>> OnOthers =>
        Effects.Where(each => each.Aim != Aim).GroupBy(each => each.Aim, each => each.Effect);

    public double Factor => (Damage + Healing) / 100.0;

    public SkillKind Kind => Damage > 0 ? SkillKind.Attack : Healing > 0 ? SkillKind.Healing : KindFor(Aim);

    public static SkillKind KindFor(Aim aim) =>
        aim.Side switch { Side.Fallen => SkillKind.Revival, Side.Rivals => SkillKind.Harm, _ => SkillKind.Gain };
}

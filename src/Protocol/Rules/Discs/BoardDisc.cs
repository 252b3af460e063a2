namespace Yorunami.Protocol;

/// <summary>What the rules need to know of a disc.</summary>
/// <param name="Kind">As the disc table numbers it.</param>
/// <param name="IsRepeatLimited">Discs of its genre may not meet in one link.</param>
public sealed record BoardDisc(int Kind, int Genre, bool IsRepeatLimited)
{
    public const int Stat = 1, Remix = 2, ActiveSkill = 3, PassiveSkill = 4;

    /// <summary>It strengthens the skill that it is linked to.</summary>
    public bool IsRemix => Kind == Remix;

    public bool TeachesSkill => Kind is ActiveSkill or PassiveSkill;
}

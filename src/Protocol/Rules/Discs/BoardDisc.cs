namespace Yorunami.Protocol;

/// <summary>A disc, as far as the rules of a unit's board need to know it.</summary>
/// <param name="Kind">One of this record's constants, as in the disc table.</param>
/// <param name="IsRepeatLimited">
/// Whether some discs of this disc's genre may not be linked with each other. <see cref="DiscVerdict"/> says which.
/// </param>
public sealed record BoardDisc(int Kind, int Genre, bool IsRepeatLimited)
{
    public const int Stat = 1, Remix = 2, ActiveSkill = 3, PassiveSkill = 4;

    public bool IsRemix => Kind == Remix;

    public bool TeachesSkill => Kind is ActiveSkill or PassiveSkill;
}

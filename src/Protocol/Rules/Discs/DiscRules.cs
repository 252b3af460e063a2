namespace Yorunami.Protocol;

/// <summary>
/// Says which disc a unit may wear in which slot. Slots 1 to 5 are the ring. The centre holds the unit's own disc.
/// </summary>
public static class DiscRules
{
    public const int RingSlots = 5, MostSkillsInRing = 2, MostSkillsInALink = 1, MostSoldAtOnce = 10;

    public const int CentreSlot = 6;

    /// <param name="stars">The number of the unit's stars. The same number of slots is open in the ring.</param>
    /// <param name="links">
    /// A number for each of the six slots. Slots with the same number are linked, and a slot with a number below 1 is closed.
    /// </param>
    /// <param name="board">The discs in the six slots. The disc that is now in <paramref name="slot"/> doesn't count.</param>
    public static DiscVerdict Judge(
        BoardDisc disc, int slot, int stars, IReadOnlyList<int> links, IReadOnlyList<BoardDisc?> board)
    {
        if (slot is < 1 or > RingSlots || slot > stars || links[slot - 1] < 1) return DiscVerdict.SlotClosed;

        var others = new List<Neighbour>();
        for (var place = 1; place <= CentreSlot; place++)
        {
            if (place == slot || board[place - 1] is not { } other) continue;

            var isLinked = links[place - 1] == links[slot - 1];
            others.Add(new Neighbour(other, place == CentreSlot, isLinked));
        }

        var skillsInRing = others.Count(other => !other.IsCentre && other.Disc.TeachesSkill);
        if (disc.TeachesSkill && skillsInRing >= MostSkillsInRing) return DiscVerdict.TooManySkills;

        var linked = others.FindAll(other => other.IsLinked);
        var genreRivals = disc.IsRepeatLimited ? linked.FindAll(other => other.Disc.Genre == disc.Genre) : [];
        if (genreRivals.Exists(other => other.IsCentre || other.Disc.TeachesSkill)) return DiscVerdict.GenreInLink;

        var skillsInLink = linked.Count(other => other.Disc.TeachesSkill);
        if (disc.TeachesSkill && skillsInLink >= MostSkillsInALink) return DiscVerdict.SkillInLink;

        if (!disc.IsRemix) return DiscVerdict.Fits;
        if (genreRivals.Exists(other => other.Disc.IsRemix)) return DiscVerdict.RemixRepeated;

        // A remix only strengthens the skills in its link.
        return skillsInLink == 0 ? DiscVerdict.FitsIdle : DiscVerdict.Fits;
    }

    public static bool Allows(this DiscVerdict verdict) => verdict is DiscVerdict.Fits or DiscVerdict.FitsIdle;

    private sealed record Neighbour(BoardDisc Disc, bool IsCentre, bool IsLinked);
}

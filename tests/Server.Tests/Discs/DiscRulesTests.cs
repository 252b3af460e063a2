namespace Yorunami.Server.Tests;

/// <summary>The rules that say whether a disc may go into a slot of a unit's board.</summary>
public sealed class DiscRulesTests
{
    // The link to which each slot belongs. Slots 1, 2 and the centre are one link, 3 and 4 another; slot 5 is alone.
    private static readonly int[] Links = [1, 1, 2, 2, 3, 1];

    /// <param name="board">
    /// A letter for the disc in each slot: b raises a stat, r is a remix, s and p are skills. A capital letter means that the
    /// disc is of a genre of which a link may have only one.
    /// </param>
    [Theory]
    [InlineData("..s.p.", 's', 1, DiscVerdict.TooManySkills)]
    [InlineData("..s.p.", 's', 3, DiscVerdict.Fits)]
    [InlineData("..s..s", 'p', 5, DiscVerdict.Fits)]
    [InlineData(".....s", 's', 2, DiscVerdict.SkillInLink)]
    [InlineData("......", 's', 2, DiscVerdict.Fits)]
    [InlineData("...p..", 's', 3, DiscVerdict.SkillInLink)]
    [InlineData(".....S", 'B', 1, DiscVerdict.GenreInLink)]
    [InlineData(".....B", 'R', 1, DiscVerdict.GenreInLink)]
    [InlineData("..S...", 'S', 4, DiscVerdict.GenreInLink)]
    [InlineData("..S...", 'B', 5, DiscVerdict.Fits)]
    [InlineData("B....s", 'R', 2, DiscVerdict.Fits)]
    [InlineData("R....s", 'R', 2, DiscVerdict.RemixRepeated)]
    [InlineData("R....s", 'R', 1, DiscVerdict.Fits)]
    [InlineData("r....s", 'r', 2, DiscVerdict.Fits)]
    [InlineData("R....s", 'R', 3, DiscVerdict.FitsIdle)]
    [InlineData("......", 'b', -1, DiscVerdict.SlotClosed)]
    [InlineData("......", 'b', 6, DiscVerdict.SlotClosed)]
    public void TheFirstRuleThatIsBrokenDecides(string board, char disc, int slot, DiscVerdict expected) =>
        Assert.Equal(expected, DiscRules.Judge(DiscOf(disc)!, slot, stars: 6, Links, [.. board.Select(DiscOf)]));

    [Theory]
    [InlineData(2, 1)]
    [InlineData(5, 0)]
    public void ASlotNeedsBothTheStarsAndThePattern(int stars, int link) =>
        Assert.Equal(DiscVerdict.SlotClosed, DiscRules.Judge(DiscOf('b')!, 3, stars, [1, 1, link, 2, 3, 1], new BoardDisc?[6]));

    private static BoardDisc? DiscOf(char letter)
    {
        if (letter == '.') return null;

        var isLimited = char.IsUpper(letter);
        return new BoardDisc("brsp".IndexOf(char.ToLower(letter)) + 1, isLimited ? 7 : 1, isLimited);
    }
}

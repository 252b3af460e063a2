/*
 * Checks how replies about the arena become ranks, totals and events.
 */
namespace Yorunami.Client.Tests;

public sealed class ArenaRequestTests : NetTest
{
    private static ArenaManager Arena => ArenaManager.GetInstance();

    /// <summary>
    /// The start counts from 0 and ranks from 1, so 50 gives rank 51 and an end of 50 + 49. A start
    /// of 51 lies beyond the last of 51 players, and numbering falls back to 0.
    /// </summary>
    [Theory]
    [InlineData(""" "rankStartIndex":50,"total":51 """, 51, 99)]
    [InlineData(""" "rankStartIndex":1500,"total":2000 """, 1501, 1549)]
    [InlineData(""" "rankStartIndex":51,"total":51 """, 1, 49)]
    public void TheOwnPageIsNumberedFromAStartWithinTheRanking(string window, int place, int end)
    {
        New<ArenaQueryRankApi>().QuerySelfRank();
        ServerReplies($$"""{{{window}},"players":["{\"name\":\"ソラ\"}"]}""");

        Assert.Equal((place, end), (Assert.Single(Arena.ArenaSelfRankList).rank, Arena.rankEndIndex));
        Assert.Empty(Arena.ArenaRankPlayerList);
    }

    [Fact]
    public void APageWithoutPlayersBringsItsTotal()
    {
        New<ArenaQueryRankApi>().QueryAllRank(0, 49);
        ServerReplies("""{"total":30}""");

        // The total is kept as the last index, 30 - 1.
        Assert.Equal(29, Arena.RankPlayerTotal);
    }

    /// <summary>
    /// An empty list is still news; a missing one is not.
    /// </summary>
    [Theory]
    [InlineData("""{"matchs":[]}""", 1)]
    [InlineData("{}", 0)]
    public void AFreshListOfOpponentsIsAnnounced(string answer, int events)
    {
        Note(EngineEventType.ARENA_REFRESH_STANDBY_UI_EVENT);
        New<ArenaRefreshEnemyListApi>().Request(classId: 3);
        ServerReplies(answer);

        Assert.Equal(events, Diary.Count);
    }
}

/*
 * Checks how match results are booked in the players' records and how players are ordered in a
 * list. `CreatePVP2v2PlayerDatas` takes the player, the partner and the opponents, and `isWin` is
 * told from the player's side, so the opponents get the opposite result. These tests need no
 * tables and no login, as they build their players directly.
 */
namespace Yorunami.Client.Tests;

public sealed class PvpRecordTests : ClientTest
{
    /// <summary>
    /// 1 of 8 is 12.5 and becomes 12; 3 of 8 is 37.5 and becomes 38. Draws count as matches, so 2
    /// wins of 4 are 50. The 9 total wins belong to another group and must not raise the rate.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(1, 7, 0, 12)]
    [InlineData(3, 5, 0, 38)]
    [InlineData(2, 1, 1, 50)]
    public void ARateCountsItsOwnGroupAndRoundsHalvesToEven(int wins, int defeats, int draws, float rate) =>
        Assert.Equal(
            rate, new PVPRecordData { cycleWins = wins, cycleDefeats = defeats, cycleDraw = draws, totalWins = 9 }.cycleRate);

    [Fact]
    public void ALostMatchCountsAsADefeatAndForACampOnlyWithOne()
    {
        PVPUserData red = new() { colour = EColourBattleType.RED }, neither = new() { colour = EColourBattleType.UNKNOWN };
        PVPUserData winner = new() { colour = EColourBattleType.WHITE };

        PVPBattleResultManager.GetInstance().CreatePVP2v2PlayerDatas(red, neither, [winner], isWin: false);

        Assert.Equal(
            (1, 1, 1, 0),
            (red.pvpData.totalDefeats, red.pvpData.cycleDefeats, red.pvpData.redwhiteDefeats, red.pvpData.cycleDraw));
        // Without a camp the defeat counts for the cycle but not for red against white.
        Assert.Equal((1, 0), (neither.pvpData.cycleDefeats, neither.pvpData.redwhiteDefeats));
        Assert.Equal((1, 1), (winner.pvpData.cycleWins, winner.pvpData.redwhiteWins));
    }

    [Fact]
    public void ALevelMatchIsADrawForAll()
    {
        PVPUserData self = new(), opponent = new();

        // Equal health outweighs `isWin: false`: neither side wins, and neither gets a defeat.
        PVPBattleResultManager.GetInstance().CreatePVP2v2PlayerDatas(self, new(), [opponent], isWin: false, haveEqualHp: true);

        Assert.All(
            [self, opponent],
            player => Assert.Equal((false, 1, 0), (player.isWin, player.pvpData.cycleDraw, player.pvpData.cycleDefeats)));
    }

    [Fact]
    public void ManyPlayersOfOneStatusCanBeSorted()
    {
        // `List.Sort` can throw or misplace items if the comparison doesn't return 0 for equals.
        // It handles short lists by another method, so forty players are used to bring this out.
        List<PVPUserData> players =
            [.. Enumerable.Range(0, 40).Select(_ => new PVPUserData())];
        players[30].Card = new() { Status = PlayerStatus.ONLINE_PVP_WAITING };

        players.Sort(PVPUIManager.OnSortEvent);

        Assert.Equal(PlayerStatus.ONLINE_PVP_WAITING, players[0].playerState);
    }
}

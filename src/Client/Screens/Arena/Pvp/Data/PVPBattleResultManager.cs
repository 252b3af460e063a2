/*
 * Records who played a match and who won, so that the result screen can read it later. A
 * two-against-two match passes each player through Counted and leaves resultData as it is, while a
 * duel skips the counting and clears resultData.
 */
namespace Yorunami.Client;

/// <summary>Keeps the four players of a two-against-two match, and its result, for the result screen.</summary>
public sealed class PVPBattleResultManager : AbsSingleBase<PVPBattleResultManager>
{
    public PVPUserData? friendPlayer01 { get; private set; }
    public PVPUserData? friendPlayer02 { get; private set; }
    public PVPUserData? enemyPlayer01 { get; private set; }
    public PVPUserData? enemyPlayer02 { get; private set; }
    public PVPResultData? resultData { get; set; }

    public void CreatePVP2v2PlayerDatas(PVPUserData? self, PVPUserData? partner, IReadOnlyList<PVPUserData> opponents, bool isWin)
    {
        friendPlayer01 = Counted(self, isWin);
        friendPlayer02 = Counted(partner, isWin);
        // The opponents get the opposite outcome. If only one is listed, index 1 yields null and
        // enemyPlayer02 stays empty.
        enemyPlayer01 = Counted(opponents.ElementAtOrDefault(0), !isWin);
        enemyPlayer02 = Counted(opponents.ElementAtOrDefault(1), !isWin);
    }

    /// <summary>One against one counts for nothing and pays nothing.</summary>
    public void CreateDuelPlayerDatas(PVPUserData self, PVPUserData opponent, bool isWin)
    {
        (friendPlayer01, friendPlayer02, enemyPlayer01, enemyPlayer02, resultData) = (self, null, opponent, null, null);
        (self.isWin, opponent.isWin) = (isWin, !isWin);
    }

    private static PVPUserData? Counted(PVPUserData? player, bool won)
    {
        player?.isWin = won;
        // For a null player the whole call is skipped, arguments included, so player.colour is
        // never read from null.
        player?.pvpData.Count(won, forCamp: player.colour != EColourBattleType.UNKNOWN);
        return player;
    }
}

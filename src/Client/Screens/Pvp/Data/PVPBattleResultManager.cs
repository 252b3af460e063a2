namespace Yorunami.Client;

/// <summary>Keeps the players of a live match, and its result, for the result screen.</summary>
public sealed class PVPBattleResultManager : AbsSingleBase<PVPBattleResultManager>
{
    public PVPUserData? friendPlayer01 { get; private set; }
    public PVPUserData? friendPlayer02 { get; private set; }
    public PVPUserData? enemyPlayer01 { get; private set; }
    public PVPUserData? enemyPlayer02 { get; private set; }
    public PVPResultData? resultData { get; set; }

    public bool IsDraw { get; private set; }

    /// <summary>Keeps the players of a match of two against two, and counts the match in their records.</summary>
    public void CreatePVP2v2PlayerDatas(
        PVPUserData self, PVPUserData partner, IReadOnlyList<PVPUserData> opponents, bool isWin, bool haveEqualHp = false)
    {
        KeepPlayers(self, partner, opponents, isWin, haveEqualHp);
        foreach (var player in opponents.Append(self).Append(partner))
        {
            var forCamp = player.colour != EColourBattleType.UNKNOWN;
            if (IsDraw) player.pvpData.CountDraw(forCamp);
            else player.pvpData.Count(player.isWin, forCamp);
        }
    }

    /// <summary>Keeps the players of a match of one against one, which isn't counted and pays nothing.</summary>
    public void CreateDuelPlayerDatas(PVPUserData self, IReadOnlyList<PVPUserData> opponents, bool isWin, bool haveEqualHp)
    {
        KeepPlayers(self, null, opponents, isWin, haveEqualHp);
        resultData = null;
    }

    /// <summary>
    /// Keeps what the server has recorded. It counts even if this client has seen another end of the match. Then the players'
    /// records are wrong until the server sends them anew.
    /// </summary>
    public void Accept(PVPResultData result)
    {
        resultData = result;
        SetOutcome(result.IsVictory, result.IsDraw);
    }

    private void KeepPlayers(
        PVPUserData self, PVPUserData? partner, IReadOnlyList<PVPUserData> opponents, bool isWin, bool haveEqualHp)
    {
        friendPlayer01 = self;
        friendPlayer02 = partner;
        enemyPlayer01 = opponents.ElementAtOrDefault(0);
        enemyPlayer02 = opponents.ElementAtOrDefault(1);

        // If all opponents have left, the player wins even when both sides have the same share of their HP.
        SetOutcome(isWin, isDraw: haveEqualHp && !isWin);
    }

    private void SetOutcome(bool isWin, bool isDraw)
    {
        IsDraw = isDraw;
        friendPlayer01?.isWin = isWin;
        friendPlayer02?.isWin = isWin;
        enemyPlayer01?.isWin = !isWin && !isDraw;
        enemyPlayer02?.isWin = !isWin && !isDraw;
    }
}

using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class PVPBattleManage
{
    /// <summary>
    /// Gives the result screen what it shows, and returns the report for the server, which is empty for a match of one against
    /// one. This must be called only once, because it also counts a match of two against two in the players' records.
    /// </summary>
    public string GetBattleResult(bool isWin)
    {
        var haveEqualHp = IsHpEqual;
        var results = PVPBattleResultManager.GetInstance();
        if (Match.friendPVPData is not { } partner)
        {
            results.CreateDuelPlayerDatas(Self, Match.enemyPVPDataList, isWin, haveEqualHp);
            return "";
        }

        results.CreatePVP2v2PlayerDatas(Self, partner, Match.enemyPVPDataList, isWin, haveEqualHp);
        return Report(isWin);
    }

    /// <summary>The result of a match of two against two, as JSON text for the server.</summary>
    public string Report(bool isWin) => new JsonObject
    {
        ["playerId"] = Self.playerId,
        ["isWin"] = isWin ? 1 : 0,
        ["stations"] = new JsonObject
        {
            ["stationA"] = StationOf([Self, Match.friendPVPData!]),
            ["stationB"] = StationOf(Match.enemyPVPDataList),
        },
        ["pvbId"] = Self.onlyIdKey,
    }.ToJsonString();

    // Despite its name, "isOnline" is 1 for a player who has left.
    private static JsonArray StationOf(List<PVPUserData> players) =>
    [
        .. players.Select(player => new JsonObject
        {
            ["playerId"] = player.playerId,
            ["redwhite"] = (int)player.colour,
            ["isOnline"] = player.isEscape ? 1 : 0,
        }),
    ];
}

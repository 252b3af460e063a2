using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// Hands in a result that no screen will show. It is kept on the device from the last blow or the player's giving up until the
/// server has answered it, whatever becomes of the game meanwhile.
/// </summary>
public sealed class FightResultApi : ServiceAPI
{
    private const string PathKey = "path";

    /// <summary>Its path and parameters; none when the server knows all.</summary>
    public static JsonObject? Kept
    {
        get => Preferences.GetText(Key) is { Length: > 0 } text ? JsonNode.Parse(text)!.AsObject() : null;
        private set
        {
            Preferences.SetText(Key, value?.ToJsonString() ?? "");
            Preferences.Save();
        }
    }

    private static string Key => $"{nameof(FightResultApi)}{CachedPlayerId}";

    private static BattleData Battle => BattleData.GetInstance();

    /// <summary>The first word on a fight holds. The tutorial begins its own again.</summary>
    public static void Keep(bool isWin)
    {
        if (FightUnderWay.GetInstance().Name is not { } fight || DataManage.Player.isTutorial || IsKept(fight)) return;

        // Each path reads what concerns its kind of fight.
        Kept = new()
        {
            [PathKey] = Battle.isPVP ? ApiPaths.PVP_BATTLE_END
                : Battle.isArena ? ApiPaths.ARENA_BATTLE_END
                : Battle.isRaid ? ApiPaths.RaidVictory
                : isWin ? ApiPaths.BATTLE_VICTORY_NPC : ApiPaths.BATTLE_DEFEAT_NPC,
            ["fight"] = fight,
            ["battleInfo"] = new JsonObject { ["pvbId"] = fight, ["isWin"] = isWin ? 1 : 0 }.ToJsonString(),
            ["battleResult"] = isWin ? ArenaVerdict.Won : ArenaVerdict.Lost,
            ["killDetail"] = BattleResultAPI.Kills,
            ["damageAmount"] = BattleManage.GetInstance() is RaidBattleManage raid ? raid.raidData.hitHp : 0,
            ["fitSkillNum"] = BattleUIManage.instance?.fitSkillNum ?? 0,
        };
    }

    /// <summary>The server has taken the result of that fight, or won't.</summary>
    internal static void Forget(string fight)
    {
        FightUnderWay.GetInstance().End(fight);
        if (IsKept(fight)) Kept = null;
    }

    /// <returns>None if there is nothing to hand in.</returns>
    public static FightResultApi? HandIn() =>
        Kept is { } result ? SceneConstant.networkController.Ask<FightResultApi>(request => request.Request(result)) : null;

    public void Request(JsonObject result)
    {
        needLoadingView = checkNewDay = false;
        var path = result.Text(PathKey);
        result.Remove(PathKey);
        Launch(path, [Me, .. result.Select(each => (each.Key, each.Value?.DeepClone()))]);
    }

    /// <summary>Nobody waits for it. What can't be taken now is handed in again.</summary>
    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS) Toast.Show(LanguageManager.Get("lateResultTaken"));
    }

    private static bool IsKept(string fight) => Kept?.Text("fight", "") == fight;
}

using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A fight whose result never reached the server, for example because the program was ended.</summary>
public sealed class LastFight(JsonObject data)
{
    // The values of type. Any other value means a raid.
    private const int Quest = 0, Arena = 1, Match = 3;

    private readonly int type = data.Int("type");

    // The id of the quest or the boss, in its table.
    private readonly int id = data.Int("mId");

    // Whether the fight doesn't count. A fight that counts was lost.
    private readonly bool isCalledOff = data.Flag("isCalledOff");

    private readonly List<(string CurrencyKey, int Amount)> refund =
        [(EnergyOf(data.Int("type")), data.Int("energy")), ("hongbaoshi", data.Int("coin"))];

    /// <summary>The message that tells the player what became of the fight.</summary>
    public string Text
    {
        get
        {
            if (!isCalledOff) return LanguageManager.Get("lastFightLost", Name);
            if (type == Match) return LanguageManager.Get("lastMatchStopped", Name);
            return RefundText == ""
                ? LanguageManager.Get("lastFightStopped", Name)
                : LanguageManager.Get("lastFightReturned", Name, RefundText);
        }
    }

    private string Name => type switch
    {
        Quest => MasterDataManage.GetMasterData<MQuest>(id)?.name ?? MasterDataManage.GetMasterData<MQuestHard>(id)?.name
            ?? MasterDataManage.GetMasterData<MDungeonQuest>(id)?.name ?? "",
        Arena => LanguageManager.Get("arena"),
        Match => $"{LanguageManager.Get("pvp")} {LanguageManager.Get("hudTwoOnTwo")}",

        // If the boss is no longer in the table, this text names the raid instead.
        _ => MasterDataManage.GetMasterData<MRaidBoss>(id)?.name ?? LanguageManager.Get("raidBoss10"),
    };

    private string RefundText => string.Join(
        LanguageManager.Get("lastFightAnd"),
        refund.Where(part => part.Amount > 0).Select(part => $"{LanguageManager.Get(part.CurrencyKey)}{part.Amount}"));

    // For a match the amount is always 0, so it doesn't matter which energy this names.
    private static string EnergyOf(int type) =>
        type switch { Quest => "moneyStamina", Arena => "moneyArenaTickets", _ => "raidPenlights" };
}

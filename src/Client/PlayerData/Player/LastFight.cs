using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>What became of a fight that the game could not report any more.</summary>
public sealed class LastFight(JsonObject data)
{
    private const int Quest = 0, Arena = 1, Match = 3;

    private readonly int type = data.Int("type"), id = data.Int("mId");
    private readonly bool isCalledOff = data.Flag("isCalledOff");

    private readonly List<(string Key, int Amount)> returned =
        [(EnergyOf(data.Int("type")), data.Int("energy")), ("hongbaoshi", data.Int("coin"))];

    public string Text =>
        !isCalledOff ? LanguageManager.Get("lastFightLost", Name)
        : type == Match ? LanguageManager.Get("lastMatchStopped", Name)
        : Returned == "" ? LanguageManager.Get("lastFightStopped", Name)
        : LanguageManager.Get("lastFightReturned", Name, Returned);

    private string Name => type switch
    {
        Quest => MasterDataManage.GetMasterData<MQuest>(id)?.name ?? MasterDataManage.GetMasterData<MQuestHard>(id)?.name
            ?? MasterDataManage.GetMasterData<MDungeonQuest>(id)?.name,
        Arena => LanguageManager.Get("arena"),
        Match => $"{LanguageManager.Get("pvp")} {LanguageManager.Get("hudTwoOnTwo")}",
        // The boss may have gone since.
        _ => MasterDataManage.GetMasterData<MRaidBoss>(id)?.name ?? LanguageManager.Get("raidBoss10"),
    } ?? "";

    private string Returned => string.Join(
        LanguageManager.Get("lastFightAnd"),
        returned.Where(price => price.Amount > 0).Select(price => $"{LanguageManager.Get(price.Key)}{price.Amount}"));

    private static string EnergyOf(int type) =>
        type switch { Quest => "moneyStamina", Arena => "moneyArenaTickets", _ => "raidPenlights" };
}

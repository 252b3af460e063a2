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

    // Whether the fight doesn't count. Otherwise it counts as lost.
    private readonly bool isCalledOff = data.Flag("isCalledOff");

    // What the player has got back.
    private readonly int energy = data.Int("energy");
    private readonly int crystals = data.Int("coin");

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

    private string RefundText
    {
        get
        {
            var parts = new List<string>();
            if (energy > 0) parts.Add($"{LanguageManager.Get(EnergyKey)}{energy}");
            if (crystals > 0) parts.Add($"{LanguageManager.Get("hongbaoshi")}{crystals}");
            return string.Join(LanguageManager.Get("lastFightAnd"), parts);
        }
    }

    private string EnergyKey => type switch
    {
        Quest => "moneyStamina",
        Arena => "moneyArenaTickets",
        _ => "raidPenlights",
    };
}

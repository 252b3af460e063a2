using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The game's parameters that the server tunes. Each reply that carries them brings a new record.</summary>
public sealed class SystemInfoData
{
    private const int FirstQuest = 110101;
    private const string NoRequirement = "0-0";

    /// <summary>Seconds for a point of stamina.</summary>
    public int missionEnRecoveryTimesPerPoint { get; set; }

    public int arenaEnRecoveryTimesPerPoint { get; set; }

    /// <summary>Minutes after midnight at which friends may be liked again.</summary>
    public int friendAttentionIntervalTimes { get; set; }

    /// <summary>Seconds until a friend's unit may help again.</summary>
    public int friendNpcHelpIntervalTimes { get; set; }

    public int discGridBaseNum { get; set; }
    public int maxUnitGridNum { get; set; }
    public int maxFriendNum { get; set; } = 9999;
    public int maxFriendApplicationNum { get; set; } = 50;
    public int luckyComposeRate { get; set; }

    /// <summary>Hours that a line-up of the discount shop lasts.</summary>
    public int discountShopMinReFreshTime { get; set; }

    public int discountShopRefreshCost { get; set; }
    public int fillMissionEnCost { get; set; }
    public int fillRaidBossEnCost { get; set; }
    public int createSocietyCostGold { get; set; }
    public int reviveCostCoin { get; set; }

    /// <summary>Minutes after midnight at which the login day begins.</summary>
    public int loginBounsMinutes { get; set; }

    public int areaEnMax { get; set; } = 10;
    public int arenaWaveInitSecond { get; set; } = 99;

    /// <summary>When the map's reward spot refills, in minutes after midnight.</summary>
    public int[] gaybarRefreshTimeS { get; set; } = [];

    /// <summary>Hours after an account's creation during which the beginners' gacha is offered.</summary>
    public float DmcGachaHour { get; set; }

    public string showUnitIds { get; set; } = "";
    public int speedBattleOpenQuestid { get; set; } = FirstQuest;
    public int arenaPvpRankCondition { get; set; }
    public string gaybarCondition { get; set; } = "";
    public string dungeonEventCondition { get; set; } = "";
    public string specialDungeonCondition { get; set; } = NoRequirement;
    public string societyCreateCondition { get; set; } = "";
    public string societyCondition { get; set; } = "";
    public string isOpenRaidEvent { get; set; } = "";

    public int RaidBossEnRecoveryTimesPerPoint
    {
        set => EnManager.GetInstance().GetEn(EnManager.EnType.raidEn).EnRecoveryTimesPerPoint = value;
    }

    /// <exception cref="KeyNotFoundException">A required parameter is missing; no other record has changed.</exception>
    public void ReadData(JsonObject playerMsg)
    {
        ReadRequired(playerMsg);
        ReadOptional(playerMsg);
        ReadConditions(playerMsg);
        RaidBossEnRecoveryTimesPerPoint = playerMsg.Text("raidBossEnRecoveryTimesPerPoint").ToInt();
        ArenaManager.GetInstance().nowTimer = arenaWaveInitSecond;
    }

    /// <summary>"21:30" gives 1290.</summary>
    public static int TimeToMinutes(string str)
    {
        var time = new CompactText(str, ':');
        return time.Int(0) * 60 + time.Int(1);
    }

    private void ReadRequired(JsonObject msg)
    {
        missionEnRecoveryTimesPerPoint = msg.Int("missionEnRecoveryTimesPerPoint");
        arenaEnRecoveryTimesPerPoint = msg.Int("arenaEnRecoveryTimesPerPoint");
        friendAttentionIntervalTimes = msg.Int("friendAttentionIntervalTimes");
        friendNpcHelpIntervalTimes = msg.Int("friendNpcHelpIntervalTimes");
        discGridBaseNum = msg.Int("discGridBaseNum");
        maxFriendApplicationNum = msg.Int("maxFriendApplicationNum");
        luckyComposeRate = msg.Int("luckyComposeRate");
        discountShopRefreshCost = msg.Int("discountShopRefreshCost");
        discountShopMinReFreshTime = msg.Int("discountShopKeepTime");
        fillMissionEnCost = msg.Int("fillMissionEnCost");
        createSocietyCostGold = msg.Int("createSocietyCostGold");
        reviveCostCoin = msg.Int("reviveCostCoin");
        maxUnitGridNum = msg.Int("maxUnitNum");
        fillRaidBossEnCost = msg.Text("fillRaidBossEnCost").ToInt();
    }

    private void ReadOptional(JsonObject msg)
    {
        maxFriendNum = msg.Int("maxFriendNum", maxFriendNum);
        loginBounsMinutes = msg.Int("loginBounsMinutes", 0);
        arenaWaveInitSecond = msg.Int("arenaWaveInitSecond", 0);
        string[] refills = msg.Text("gaybarRefreshTime", "").Split('-', StringSplitOptions.RemoveEmptyEntries);
        gaybarRefreshTimeS = Array.ConvertAll(refills, TimeToMinutes);
        DmcGachaHour = msg.Int("beginnerGachaHours", 0);
        showUnitIds = msg.Text("showUnitIds", "");
    }

    private void ReadConditions(JsonObject msg)
    {
        gaybarCondition = msg.Text("gaybarCondition", "");
        speedBattleOpenQuestid = msg.Int("speedBattleOpenQuestid", FirstQuest);
        dungeonEventCondition = msg.Text("dungeonEventCondition", $"0-{FirstQuest}");
        arenaPvpRankCondition = msg.Int("arenaPvpRankCondition", 1);
        specialDungeonCondition = msg.Text("specialDungeonCondition", NoRequirement);
        societyCondition = msg.Text("societyCondition", NoRequirement);
        societyCreateCondition = msg.Text("societyCreateCondition", NoRequirement);
    }
}

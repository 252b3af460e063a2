using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// Settings of the game that the server decides, such as prices and limits. Each reply that contains them replaces this object.
/// </summary>
public sealed class SystemInfoData
{
    private const int FirstQuest = 110101;

    // A condition that every player meets. PlayerData.IsOpen says how to read it.
    private const string NoRequirement = "0-0";

    /// <summary>How many seconds it takes until the player gets another point of stamina.</summary>
    public int missionEnRecoveryTimesPerPoint { get; set; }

    /// <summary>How many seconds it takes until the player gets another arena ticket.</summary>
    public int arenaEnRecoveryTimesPerPoint { get; set; }

    /// <summary>
    /// The time of day from which friends can be liked again, in minutes after midnight. Despite its name, this is no interval.
    /// </summary>
    public int friendAttentionIntervalTimes { get; set; }

    /// <summary>How many seconds it takes until the unit of the same friend can help again.</summary>
    public int friendNpcHelpIntervalTimes { get; set; }

    public int discGridBaseNum { get; set; }

    /// <summary>How many units a player can have after buying all the room that there is.</summary>
    public int maxUnitGridNum { get; set; }
    public int maxFriendNum { get; set; } = 9999;
    public int maxFriendApplicationNum { get; set; } = 50;

    /// <summary>The chance that training brings a unit more experience, in percent.</summary>
    public int luckyComposeRate { get; set; }

    /// <summary>How many hours the offers of the time sale last.</summary>
    public int discountShopMinReFreshTime { get; set; }

    public int discountShopRefreshCost { get; set; }
    public int fillMissionEnCost { get; set; }
    public int fillRaidBossEnCost { get; set; }
    public int createSocietyCostGold { get; set; }
    public int reviveCostCoin { get; set; }

    /// <summary>The time of day at which the game's day begins, in minutes after midnight.</summary>
    public int loginBounsMinutes { get; set; }

    /// <summary>Up to how many arena tickets the player gets by waiting. No reply sets this.</summary>
    public int areaEnMax { get; set; } = 10;

    /// <summary>How many seconds a wave of an arena fight may take.</summary>
    public int arenaWaveInitSecond { get; set; } = 99;

    /// <summary>The times of day at which the night stall has a new gift, in minutes after midnight.</summary>
    public int[] gaybarRefreshTimeS { get; set; } = [];

    /// <summary>For how many hours after their registration players can use the beginners' gacha.</summary>
    public float DmcGachaHour { get; set; }

    /// <summary>The ids of units that are shown as guests on some screens, joined by commas.</summary>
    public string showUnitIds { get; set; } = "";

    public int speedBattleOpenQuestid { get; set; } = FirstQuest;

    /// <summary>The rank from which on players can enter the arena.</summary>
    public int arenaPvpRankCondition { get; set; }

    public string gaybarCondition { get; set; } = "";

    public string dungeonEventCondition { get; set; } = "";
    public string specialDungeonCondition { get; set; } = NoRequirement;
    public string societyCreateCondition { get; set; } = "";
    public string societyCondition { get; set; } = "";

    /// <summary>The condition for taking part in raids. No reply sets it, so every player meets it.</summary>
    public string isOpenRaidEvent { get; set; } = "";

    /// <summary>
    /// How many seconds it takes until the player gets another penlight for raid fights. This object doesn't store it, but
    /// passes it on to <see cref="EnManager"/>.
    /// </summary>
    public int RaidBossEnRecoveryTimesPerPoint
    {
        set => EnManager.GetInstance().GetEn(EnManager.EnType.raidEn).EnRecoveryTimesPerPoint = value;
    }

    /// <exception cref="KeyNotFoundException">A required setting is missing.</exception>
    public void ReadData(JsonObject playerMsg)
    {
        ReadRequired(playerMsg);
        ReadOptional(playerMsg);
        ReadConditions(playerMsg);

        // These two lines also change other objects. They come last, so that those objects stay as they are if a setting is
        // missing.
        RaidBossEnRecoveryTimesPerPoint = playerMsg.Text("raidBossEnRecoveryTimesPerPoint").ToInt();
        ArenaManager.GetInstance().nowTimer = arenaWaveInitSecond;
    }

    /// <summary>Converts a time of day such as "21:30" to minutes after midnight.</summary>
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

        // Unlike the settings above, this one is 0 if it isn't a number.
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

using System.Globalization;

namespace Yorunami.Client;

/// <summary>Everything that the server has told the client about the player. Replies replace its lists whole.</summary>
public sealed partial class DataManage : AbsSingleBase<DataManage>
{
    /// <summary>None before the login.</summary>
    public PlayerData? playerData { get; set; }

    /// <summary>The other account, while the player is asked which of two to keep.</summary>
    public PlayerData? otherPlayerData { get; set; }

    /// <summary>How the title screen was left: 0 story, 1 battle, 2 account handover; -1 once a screen has acted on it.</summary>
    public int startUpType { get; set; }

    public bool isReStartApp { get; set; }
    public bool isReceivekLoginBonus { get; set; }

    /// <summary>What the relative links of the tables start from.</summary>
    public string webViewUrl => ServiceConfigUtil.Addresses.WebViewUrl;

    /// <summary>The information page lies among the game's other pages.</summary>
    public string infoUrl => webViewUrl;

    /// <summary>How many units the encyclopedia lists.</summary>
    public int unitIndexNum { get; set; }

    public NpcBattleProcess? npcBattleProcess { get; set; }
    public DungeonNormalProcess? dungeonNormalProcess { get; set; }
    public DungeonEventProcess? dungeonEventProcess { get; set; }
    public DungeonChallengerManager? dungeonChallengeProcess { get; set; }

    /// <summary>The arena record as it stood when the fight began.</summary>
    public ArenaPlayerData? StartAPD { get; set; }

    public SysRedwhiteData? redWhiteData { get; set; }
    public PVPRedWhiteRewardData? pvpRedWhiteRewardData { get; set; }
    public List<AdvertServiceData> advertServiceDataList { get; set; } = [];
    public DueGreetings greetings { get; } = new();

    /// <summary>Until the player has been told of it.</summary>
    public LastFight? lastFight { get; set; }

    /// <summary>The master ids of the units that a gacha has brought unseen, until the player has been told of them.</summary>
    public List<int> lastDraw { get; set; } = [];

    public MissionData missionData { get; } = new();
    public MusicData musicData { get; } = new();
    public ChatData chatData => field ??= new ChatData();

    public SystemInfoData? systemInfoData
    {
        get;
        set
        {
            field = value;
            GlobalEvent.inst.Dispatch(GlobalEventType.OnSystemDataUpdate);
        }
    }

    /// <summary>The player, for code that only runs after the login.</summary>
    public static PlayerData Player => GetInstance().playerData ?? throw new InvalidOperationException("nobody is logged in");

    /// <summary>The system parameters, for code that only runs after the login.</summary>
    public static SystemInfoData Parameters =>
        GetInstance().systemInfoData ?? throw new InvalidOperationException("the system parameters have not arrived");

    /// <summary>Seconds until stamina is full; negative above the cap.</summary>
    public int getPowerSecound() => Parameters.missionEnRecoveryTimesPerPoint * (Player.StaminaCap - Player.missionEn);

    public int getArenaPowerSecound() =>
        Parameters.arenaEnRecoveryTimesPerPoint * (GameTimeManager.GetInstance().maxAe - Player.arenaEn);

    public void UpdateLocalNotification() => LocalNotificationManager.Instance.updateSendMessageBatch(
        getPowerSecound() - Begun(Player.missionEnLastRecoveryTime, Parameters.missionEnRecoveryTimesPerPoint),
        getArenaPowerSecound() - Begun(Player.arenaEnLastRecoveryTime, Parameters.arenaEnRecoveryTimesPerPoint));

    /// <summary>How many seconds of the way to the next point have passed.</summary>
    private static int Begun(long lastPoint, int secondsPerPoint) =>
        (int)Math.Clamp((GlobalManager.GetInstance().NowTotaMilillisecond - lastPoint) / 1000, 0, secondsPerPoint);

    public static int StrToInt(string? str, int defaultValue = 0) =>
        string.IsNullOrEmpty(str) ? defaultValue : int.Parse(str, CultureInfo.InvariantCulture);

    public static long StrToLong(string? str, long defaultValue = 0) =>
        string.IsNullOrEmpty(str) ? defaultValue : long.Parse(str, CultureInfo.InvariantCulture);

    public static float StrToFloat(string? str, float defaultValue = 0) =>
        string.IsNullOrEmpty(str) ? defaultValue : TypedValue.Decimal(str);

    public static bool StrToBool(string? str, bool defaultValue = false) =>
        string.IsNullOrEmpty(str) ? defaultValue : StrToInt(str) == 1;

    /// <summary>The text "0" stands for "none" too.</summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(defaultValue))]
    public static string? StrToStr(string? str, string? defaultValue) => str is null or "" or "0" ? defaultValue : str;
}

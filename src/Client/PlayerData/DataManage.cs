using System.Globalization;

namespace Yorunami.Client;

/// <summary>
/// All that the client knows about the player. It comes from the server's replies. A list in a reply usually replaces the whole
/// old list.
/// </summary>
public sealed partial class DataManage : AbsSingleBase<DataManage>
{
    public PlayerData? playerData { get; set; }

    /// <summary>
    /// The second account, while the player chooses which of two accounts they want to keep. Null at any other time.
    /// </summary>
    public PlayerData? otherPlayerData { get; set; }

    /// <summary>
    /// What the player has chosen on the title screen: one of <see cref="StartUpType"/>. It is <see cref="StartUpType.None"/>
    /// after a screen has reacted to the choice.
    /// </summary>
    public int startUpType { get; set; }

    /// <summary>Whether the game was restarted, and the start-up has to begin in the next frame.</summary>
    public bool isReStartApp { get; set; }

    /// <summary>Whether the player has seen the day's login bonus since the game was started.</summary>
    public bool isReceivekLoginBonus { get; set; }

    /// <summary>The address to which the relative links in the tables are added.</summary>
    public string webViewUrl => ServiceConfigUtil.Addresses.WebViewUrl;

    public string infoUrl => webViewUrl;

    /// <summary>How many units the encyclopedia has, found or not.</summary>
    public int unitIndexNum { get; set; }

    /// <summary>How far the player has come in the story. The next three properties say the same of the special stages.</summary>
    public NpcBattleProcess? npcBattleProcess { get; set; }
    public DungeonNormalProcess? dungeonNormalProcess { get; set; }
    public DungeonEventProcess? dungeonEventProcess { get; set; }
    public DungeonChallengerManager? dungeonChallengeProcess { get; set; }

    /// <summary>The player's arena data as they were before the present fight, or null.</summary>
    public ArenaPlayerData? StartAPD { get; set; }

    public SysRedwhiteData? redWhiteData { get; set; }
    public PVPRedWhiteRewardData? pvpRedWhiteRewardData { get; set; }
    public List<AdvertServiceData> advertServiceDataList { get; set; } = [];
    public DueGreetings greetings { get; } = new();

    /// <summary>
    /// A fight whose result never reached the server. Null if there is none, or once the player has been told of it.
    /// </summary>
    public LastFight? lastFight { get; set; }

    /// <summary>
    /// The units of a gacha draw that the player hasn't seen, by their ids in the unit table. Empty once the player has been
    /// told.
    /// </summary>
    public List<int> lastDraw { get; set; } = [];

    public MissionData missionData { get; } = new();
    public MusicData musicData { get; } = new();
    public ChatData chatData { get; } = new();

    public SystemInfoData? systemInfoData
    {
        get;
        set
        {
            field = value;
            GlobalEvent.inst.Dispatch(GlobalEventType.OnSystemDataUpdate);
        }
    }

    public static PlayerData Player => GetInstance().playerData ?? throw new InvalidOperationException("nobody is logged in");

    public static SystemInfoData Parameters =>
        GetInstance().systemInfoData ?? throw new InvalidOperationException("the system parameters have not arrived");

    /// <summary>
    /// How many seconds the stamina takes to fill up, from the moment when its last point came. The number is negative while the
    /// stamina is more than full.
    /// </summary>
    public int getPowerSecound() => Parameters.missionEnRecoveryTimesPerPoint * (Player.StaminaCap - Player.missionEn);

    public int getArenaPowerSecound() =>
        Parameters.arenaEnRecoveryTimesPerPoint * (GameTimeManager.GetInstance().maxAe - Player.arenaEn);

    /// <summary>Plans the desktop's notifications for when the stamina and the arena tickets will be full.</summary>
    public void UpdateLocalNotification() => LocalNotificationManager.Instance.updateSendMessageBatch(
        getPowerSecound() - SecondsSince(Player.missionEnLastRecoveryTime, Parameters.missionEnRecoveryTimesPerPoint),
        getArenaPowerSecound() - SecondsSince(Player.arenaEnLastRecoveryTime, Parameters.arenaEnRecoveryTimesPerPoint));

    // If the next point is due, but hasn't been added yet, this stays at the seconds that a point takes.
    private static int SecondsSince(long lastPoint, int secondsPerPoint) =>
        (int)Math.Clamp((GlobalManager.GetInstance().NowTotaMilillisecond - lastPoint) / 1000, 0, secondsPerPoint);

    public static int StrToInt(string? str, int defaultValue = 0) =>
        string.IsNullOrEmpty(str) ? defaultValue : int.Parse(str, CultureInfo.InvariantCulture);

    public static long StrToLong(string? str, long defaultValue = 0) =>
        string.IsNullOrEmpty(str) ? defaultValue : long.Parse(str, CultureInfo.InvariantCulture);

    public static float StrToFloat(string? str, float defaultValue = 0) =>
        string.IsNullOrEmpty(str) ? defaultValue : TypedValue.Decimal(str);

    public static bool StrToBool(string? str, bool defaultValue = false) =>
        string.IsNullOrEmpty(str) ? defaultValue : StrToInt(str) == 1;

    /// <summary>The text, or the default if there is none. The server writes a missing text as "0".</summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(defaultValue))]
    public static string? StrToStr(string? str, string? defaultValue) => str is null or "" or "0" ? defaultValue : str;
}

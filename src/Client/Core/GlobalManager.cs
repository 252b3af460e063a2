using System.Globalization;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Holds what all features use: the server's clock, the state of maintenance, and the switches of the battle.</summary>
public sealed class GlobalManager : AbsSingleBase<GlobalManager>
{
    private const double MaintenanceLeadSeconds = 180;

    private static readonly PerHost<string> NetworkErrorText = new(() => "");
    private static readonly PerHost<bool> HasNetworkError = new();

    // By how many milliseconds the server's clock is ahead of the device's.
    private long _span;

    private bool isNewDayTold;

    public static ref string NetworkErrorMessge => ref NetworkErrorText.Value;
    public static ref bool isNetworkError => ref HasNetworkError.Value;

    public GameVersion gameVersion { get; set; } = new();
    public bool isMaintenance { get; set; }

    /// <summary>Whether debug players may play during maintenance.</summary>
    public bool isAppDebug { get; set; }

    /// <summary>Whether maintenance begins within three minutes.</summary>
    public bool isServerMaintainPre { get; set; }

    public string maintenanceStr { get; set; } = "";

    /// <summary>
    /// When maintenance begins, in the server's milliseconds. It is 0 while maintenance is more than three minutes away.
    /// </summary>
    public long maintenanceTimeStart { get; set; }

    public long maintenanceTimeEnd { get; set; }
    public bool isDebugPlayer { get; set; }

    /// <summary>Whether maintenance keeps the player from starting the game.</summary>
    public bool IsShutOut => isServerMaintainPre || (isMaintenance && !MayPlayDuringMaintenance);

    public bool MayPlayDuringMaintenance => isAppDebug && isDebugPlayer;

    /// <summary>Whether the battle's HUD is open.</summary>
    public bool isFight { get; set; }

    /// <summary>A factor on the speed of battles. It is 1, unless it was changed in the developers' panel.</summary>
    public float battleSpeedScale { get; set; } = 1;

    /// <summary>Has no effect.</summary>
    public float fps { get; set; } = 1;

    /// <summary>Whether every buff takes effect, whatever its chance is. This is a switch for developers.</summary>
    public bool isIgnoreBuffRate { get; set; }

    /// <summary>Whether the present battle moves its camera. The battle itself sets this.</summary>
    public bool isCameraEffectOpen { get; set; } = true;

    /// <summary>
    /// Whether battles may move their camera at all. The developers' panel and the tutorial's first battle change this.
    /// </summary>
    public bool isCameraEffectOpenDebug { get; set; } = true;

    /// <summary>Whether strong blows are announced by a cut-in. Nothing in the game switches this off.</summary>
    public bool isSkillCameraEffectOpen { get; set; } = true;

    public DateTime NowDateTime => DateTimeExtension.Now.AddMilliseconds(_span);
    public long NowTotalSeconds => NowTimeStamp / TimeSpan.TicksPerSecond;
    public long NowTotaMilillisecond => MillisecondsOf(NowDateTime);

    /// <summary>The server's time since 1970, in ticks of 100 ns.</summary>
    public long NowTimeStamp => (NowDateTime - DateTimeExtension.STD_TIME).Ticks;

    public static DateTime GetTime(long milliseconds) => DateTimeExtension.STD_TIME.AddMilliseconds(milliseconds);

    public static long MillisecondsOf(DateTime time) => (time - DateTimeExtension.STD_TIME).Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>
    /// Writes a number, from 1,000 on with commas between the thousands. If the number is above <paramref name="maxNum"/>,
    /// <paramref name="maxNum"/> is written instead.
    /// </summary>
    public static string GetThousandNum(long value, long maxNum = -1)
    {
        var shown = maxNum == -1 ? value : Math.Min(value, maxNum);
        return shown.ToString(shown >= 1000 ? "#,0" : "0", CultureInfo.InvariantCulture);
    }

    public static string ReplaceEmoji(string text) => string.Concat(text.Where(c => !IsEmoji(c)));

    public void SynchronousTime(long serverTime) => _span = serverTime - DateTimeExtension.CurrentTimeMillis();

    /// <summary>Reads the maintenance document. If it is malformed, this throws an exception and changes nothing.</summary>
    public void DecodeMaintenance(string text)
    {
        var document = JsonNode.Parse(text) as JsonObject ?? throw new FormatException("The maintenance document is no object");

        // Everything that can throw comes first. GetTime throws if the number is too large for a date.
        var isInForce = document.Text("is_maintenance") == "1";
        var isForDebugPlayers = document.Text("is_debug") == "1";
        var message = document.Text("maintenanceStr");
        var start = document.Long("startTime", 0);
        var end = document.Long("endTime", 0);
        var secondsAhead = (GetTime(start) - NowDateTime).TotalSeconds;
        _ = GetTime(end);
        gameVersion.Decode(document.Text("version"));

        isMaintenance = isInForce;
        isAppDebug = isForDebugPlayers;
        maintenanceStr = message;
        ServiceConfigUtil.CDNResourcesUrlHead = document.Text("cdnDownloadUrl", "");
        maintenanceTimeStart = secondsAhead > MaintenanceLeadSeconds ? 0 : start;
        maintenanceTimeEnd = end;
        isServerMaintainPre = secondsAhead is > 0 and < MaintenanceLeadSeconds;
        if (secondsAhead > MaintenanceLeadSeconds) GameTimeManager.GetInstance().SetSeverClose((float)secondsAhead);
    }

    /// <summary>
    /// Tells the player that a new login day has begun, if it has, and then restarts the game. If that would interrupt something,
    /// this does nothing. It is called again before later requests, and when the player returns to an earlier view.
    /// </summary>
    /// <param name="isLeavingFight">
    /// Whether the player has read the result of a fight and is leaving the fight. Until then, the game isn't restarted.
    /// </param>
    /// <returns>Whether the player has been told. The caller must then stop what it was about to do.</returns>
    public bool CheckedIsNewDay(bool isLeavingFight = false)
    {
        // A last login of 0 isn't known, and would count as an earlier day.
        if (DataManage.GetInstance().playerData is not { tutorialEndTime: > 0, lastLogin: not 0 }) return false;
        if (!LoginBonusControl.IsNewDayCome()) return false;

        if (IsFightOpen && !isLeavingFight) return false;
        if (PvpMatching.IsUnderWay || GachaManager.GetInstance().IsSummoning) return false;
        if (NovraManager.Instance is { IsPlaying: true } || MessageBoxManage.IsBusy) return false;
        if (TutorialViewController.Inst.IsShowingPages) return false;

        if (TutorialViewController.Inst.curLogic != null)
        {
            TutorialViewController.Inst.endCall = () => CheckedIsNewDay();
            return false;
        }

        // Until the restart this method may be called again. The message is shown only once, so that its bell doesn't ring each
        // time.
        if (!isNewDayTold) AnnounceNewDay();
        isNewDayTold = true;
        return true;
    }

    /// <summary>Whether the player can praise a friend again, because another day has begun since the last time.</summary>
    public bool CheckFriendAttentionTimeIsInterDay(FriendInfo friend)
    {
        var minutesFromMidnightToNewDay = DataManage.GetInstance().systemInfoData?.friendAttentionIntervalTimes ?? 0;
        var praised = GetTime(friend.lastAttentionTime).AddMinutes(-minutesFromMidnightToNewDay);
        var now = NowDateTime.AddMinutes(-minutesFromMidnightToNewDay);
        EngineLog.Info($"好友点赞:{praised}");
        EngineLog.Info($"点赞:{now}");
        return praised.Date != now.Date;
    }

    // A fight begins when it is paid for or when its opponent is found, and ends with the result. Its HUD appears only later, for
    // example after a story scene.
    private bool IsFightOpen =>
        isFight || FightUnderWay.GetInstance().IsOpen || SceneConstant.sceneController is { sceneConstant: SceneEnum.Battle };

    // Most emoji consist of two surrogates, and the ranges have older ones, such as ☀ and ⌚. Rare letters that consist of
    // surrogates count as emoji, too.
    private static bool IsEmoji(char c) =>
        char.IsSurrogate(c) || c is (>= '\u2600' and <= '\u2B55') or (>= '\u2300' and <= '\u23FF') or '\uFE0F';

    private static void AnnounceNewDay() => MessageBoxManage.ShowOneBtnPopup(
        LanguageManager.Get("jintiandedenglujianglikelingqu"),
        () => SceneConstant.routineHost.StartRoutine(RestartOnceAllIsRead()),
        isLastWord: true); // The button works only after the player could read the message.

    private static IEnumerable<Wait> RestartOnceAllIsRead()
    {
        // Other messages may wait behind this one, such as how a match has ended. A restart would lose them.
        yield return Wait.Until(() => MessageBoxManage.IsIdle);
        GameInitialization.Restart();
    }
}

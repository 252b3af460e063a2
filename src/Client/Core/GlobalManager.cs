using System.Globalization;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>What every feature shares and none owns: the server's clock, the maintenance state, the battle's switches.</summary>
public sealed class GlobalManager : AbsSingleBase<GlobalManager>
{
    private const double MaintenanceLeadSeconds = 180;

    private static readonly PerHost<string> NetworkError = new(() => "");
    private static readonly PerHost<bool> IsOffline = new();

    /// <summary>Server clock minus device clock, in milliseconds.</summary>
    private long _span;

    private bool isNewDayTold;

    public static ref string NetworkErrorMessge => ref NetworkError.Value;
    public static ref bool isNetworkError => ref IsOffline.Value;

    public GameVersion gameVersion { get; set; } = new();
    public bool isMaintenance { get; set; }

    /// <summary>Debug players may pass through maintenance.</summary>
    public bool isAppDebug { get; set; }

    /// <summary>Maintenance begins within three minutes.</summary>
    public bool isServerMaintainPre { get; set; }

    public string maintenanceStr { get; set; } = "";

    /// <summary>0 when no window is known.</summary>
    public long maintenanceTimeStart { get; set; }

    public long maintenanceTimeEnd { get; set; }
    public bool isDebugPlayer { get; set; }

    /// <summary>Whether maintenance keeps the player out. When it is about to begin, it keeps out debug players too.</summary>
    public bool IsShutOut => isServerMaintainPre || (isMaintenance && !MayPlayThrough);

    /// <summary>Whether the player may play while maintenance is in force.</summary>
    public bool MayPlayThrough => isAppDebug && isDebugPlayer;

    /// <summary>The battle's HUD is open.</summary>
    public bool isFight { get; set; }

    public float battleSpeedScale { get; set; } = 1;

    /// <summary>A factor on how many items a list makes in one frame.</summary>
    public float fps { get; set; } = 1;

    /// <summary>A developer's switch: every roll for a buff succeeds.</summary>
    public bool isIgnoreBuffRate { get; set; }

    public bool isCameraEffectOpen { get; set; } = true;
    public bool isCameraEffectOpenDebug { get; set; } = true;
    public bool isSkillCameraEffectOpen { get; set; } = true;

    public DateTime NowDateTime => DateTimeExtension.Now.AddMilliseconds(_span);
    public long NowTotalSeconds => NowTimeStamp / TimeSpan.TicksPerSecond;
    public long NowTotaMilillisecond => MillisecondsOf(NowDateTime);

    /// <summary>In ticks of 100 ns.</summary>
    public long NowTimeStamp => (NowDateTime - DateTimeExtension.STD_TIME).Ticks;

    public static DateTime GetTime(long milliseconds) => DateTimeExtension.STD_TIME.AddMilliseconds(milliseconds);

    public static long MillisecondsOf(DateTime time) => (time - DateTimeExtension.STD_TIME).Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>A <paramref name="maxNum"/> of -1 is no limit.</summary>
    public static string GetThousandNum(long value, long maxNum = -1)
    {
        var shown = maxNum == -1 ? value : Math.Min(value, maxNum);
        return shown.ToString(shown < 1000 ? "0" : "#,0", CultureInfo.InvariantCulture);
    }

    public static string ReplaceEmoji(string text) => string.Concat(text.Where(c =>
        !char.IsSurrogate(c) && c is not ((>= '\u2600' and <= '\u2B55') or (>= '\u2300' and <= '\u23FF') or '\uFE0F')));

    public void SynchronousTime(long serverTime) => _span = serverTime - DateTimeExtension.CurrentTimeMillis();

    /// <summary>Throws for a document that is malformed, and then changes nothing.</summary>
    public void DecodeMaintenance(string text)
    {
        var document = JsonNode.Parse(text) as JsonObject ?? throw new FormatException("The maintenance document is no object");
        var flags = (document.Text("is_maintenance") == "1", document.Text("is_debug") == "1", document.Text("maintenanceStr"));
        var (start, end) = (document.Long("startTime", 0), document.Long("endTime", 0));
        var secondsAhead = (GetTime(start) - NowDateTime).TotalSeconds;
        _ = GetTime(end);
        gameVersion.Decode(document.Text("version"));

        (isMaintenance, isAppDebug, maintenanceStr) = flags;
        ServiceConfigUtil.CDNResourcesUrlHead = document.Text("cdnDownloadUrl", "");
        maintenanceTimeStart = secondsAhead > MaintenanceLeadSeconds ? 0 : start;
        maintenanceTimeEnd = end;
        isServerMaintainPre = secondsAhead is > 0 and < MaintenanceLeadSeconds;
        if (secondsAhead > MaintenanceLeadSeconds) GameTimeManager.GetInstance().SetSeverClose((float)secondsAhead);
    }

    /// <summary>
    /// On a new login day, tells the player and restarts. Whatever that would break off comes to its end first, and whoever asks next
    /// finds the same day.
    /// </summary>
    /// <param name="isLeavingFight">Its result has been read. Until then nobody else is told.</param>
    /// <returns>Whether the player has been told, and the asker goes no further.</returns>
    public bool CheckedIsNewDay(bool isLeavingFight = false)
    {
        if (DataManage.GetInstance().playerData is not { tutorialEndTime: > 0, lastLogin: not 0 }
            || !LoginBonusControl.IsNewDayCome() || (IsFightOpen && !isLeavingFight) || PvpMatching.IsUnderWay
            || GachaManager.GetInstance().IsSummoning || NovraManager.Instance is { IsPlaying: true } || MessageBoxManage.IsBusy)
        {
            return false;
        }

        if (TutorialViewController.Inst.curLogic != null)
        {
            TutorialViewController.Inst.endCall = () => CheckedIsNewDay();
            return false;
        }

        // Only a restart leads on from it. Whoever asks meanwhile would have its bell ring once more.
        if (!isNewDayTold) AnnounceNewDay();
        return isNewDayTold = true;
    }

    /// <summary>Whether the friend may be praised again.</summary>
    public bool CheckFriendAttentionTimeIsInterDay(FriendInfo friend)
    {
        var minutes = DataManage.GetInstance().systemInfoData?.friendAttentionIntervalTimes ?? 0;
        var (praised, now) = (GetTime(friend.lastAttentionTime).AddMinutes(-minutes), NowDateTime.AddMinutes(-minutes));
        EngineLog.Info($"好友点赞:{praised}");
        EngineLog.Info($"点赞:{now}");
        return praised.Date != now.Date;
    }

    // From when it is paid for or found: a scene may lead into it, the HUD comes only some seconds later, and the result lies on it.
    private bool IsFightOpen =>
        isFight || FightUnderWay.GetInstance().IsOpen || SceneConstant.sceneController is { sceneConstant: SceneEnum.Battle };

    private static void AnnounceNewDay() => MessageBoxManage.ShowOneBtnPopup(
        LanguageManager.Get("jintiandedenglujianglikelingqu"), () => SceneConstant.routineHost.StartRoutine(RestartOnceAllIsRead()),
        isLastWord: true);

    // What has queued up behind the news would go with the old game, such as what has become of a match.
    private static IEnumerable<Wait> RestartOnceAllIsRead()
    {
        yield return Wait.Until(() => MessageBoxManage.IsIdle);
        GameInitialization.Restart();
    }
}

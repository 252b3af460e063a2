namespace Yorunami.Client;

public sealed partial class BattleUIManage
{
    /// <summary>The name of the preference in which a developer can set the seconds that a match lasts.</summary>
    public const string PvpTimerPreference = "PVPTimer";

    // Always false at present, because the arena has no bonus waves.
    private bool countsBonusTime;

    public TeamBar FriendBar { get; } = new();

    public TeamBar EnemyBar { get; } = new();

    public ArenaBloodBarPanel arenaBloodBarPanel { get; }

    public bool pvpTypeIs2v2 { get; private set; }

    private static BattleCountdown Countdown => BattleManage.Running.Countdown;

    public void ShowArenaSceneTitle(ArenaPlayerData player, Action callBack)
    {
        HideAllUI();
        ShowTitle(() => Canvas.ShowArenaTitle(player), BattlePace.VersusTitle, callBack);
    }

    public void ShowArenaBattleUI(Action timerCallBack, bool isBonus)
    {
        var arena = ArenaManager.GetInstance();
        ShowAllUI();
        countsBonusTime = isBonus;
        Countdown.Start(isBonus ? arena.nowBonusTimer : arena.nowTimer, timerCallBack, KeepArenaTime);
    }

    /// <summary>
    /// Stops the countdown for good when the wave has been decided, so that the time that is left can be scored. During a wave,
    /// <see cref="ArenaTimerPause"/> interrupts the countdown.
    /// </summary>
    public void PauseArenaTimer(bool isBonus)
    {
        if (isBonus == countsBonusTime) Countdown.Stop();
    }

    public void ArenaTimerPause() => Countdown.Pause();

    public void ArenaTimerRun() => Countdown.Run();

    /// <summary>Shows the title of a match: the player, their partner, and then the two opponents.</summary>
    public void ShowPvPSceneTitle(PVPUserData p1, PVPUserData p2, PVPUserData p3, PVPUserData p4, Action callBack)
    {
        HideAllUI();
        Cookies.GetInstance().SavePVPFightRecord(p1.playerId, p2.playerId, p3.playerId, p4.playerId);
        BattleSounds.Play(BattleSounds.EnterBattle);
        ShowTitle(() => Canvas.ShowPvpTitle([p1, p2, p3, p4]), BattlePace.VersusTitle, callBack);
    }

    public void HidePVPSceneTitle()
    {
        ShowGuard.Try(Canvas.HidePvpTitle);
        ShowAllUI();
    }

    public void SetPVPHPBarType(bool is2v2) => pvpTypeIs2v2 = is2v2;

    public void SetPVPFriendHP(float now, float max) => FriendBar.SetHp(now, max);

    public void SetPVPEnemyHP(float now, float max) => EnemyBar.SetHp(now, max);

    public void SetPVPPlayerName(bool isFriend, string name) => BarOf(isFriend).Name = name;

    public void SetPVPPlayerTitle(bool isFriend, string title) => BarOf(isFriend).Title = title;

    public void SetPVPPlayerHeadIcon(bool isFriend, string iconUrl) => BarOf(isFriend).IconUrl = iconUrl;

    /// <summary>Sets the icon of a team's second player, even for the opponents' team.</summary>
    public void SetPVPFriendHeadIcon(bool isFriend, string iconUrl) => BarOf(isFriend).PartnerIconUrl = iconUrl;

    public void SetPVPTimeNum(int seconds, Action callBack) =>
        Countdown.Start(Preferences.GetInt(PvpTimerPreference, seconds), callBack);

    private void KeepArenaTime(int secondsLeft)
    {
        var arena = ArenaManager.GetInstance();
        if (countsBonusTime) arena.nowBonusTimer = secondsLeft;
        else arena.nowTimer = secondsLeft;
    }

    private TeamBar BarOf(bool isFriend) => isFriend ? FriendBar : EnemyBar;
}

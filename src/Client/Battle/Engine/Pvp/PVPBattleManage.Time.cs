namespace Yorunami.Client;

public sealed partial class PVPBattleManage
{
    private const int MatchSeconds = 99;

    private PvpBuffClock buffClock = null!;
    private bool isTimeUp;

    // The last moment at which the start signal certainly hadn't come yet, in seconds of real time.
    private double lastWithoutSignal = Clock.RealTime;

    // Whether the start signal may be waiting unread. Each frame reads only one message. If that was the news that a player has
    // left, the start signal may be the next one.
    private bool mayStartSignalWait;

    /// <summary>Whether the time ran out before one side was defeated. Then the side with more of its HP left wins.</summary>
    public bool IsDecidedByTime { get; private set; }

    /// <summary>Whether both sides have the same share of their HP left. If the match ends so, both lose.</summary>
    public bool IsHpEqual
    {
        get
        {
            var (friend, enemy) = GetTroopsHp();
            return friend.Share == enemy.Share;
        }
    }

    /// <summary>Lets time pass for all buffs: not the given milliseconds, but as much as the match's own clock says.</summary>
    public override void PassBuffTime(int milliseconds)
    {
        // An action lays its buffs when its hit is shown. Until then the clock stands still, so that the buffs start at the same
        // step on all clients.
        var isHitToCome = battleContext.battleItems.Exists(static item => !item.isSkillSpell);
        if (isHitToCome) return;

        var nextCommand = battleItemQueue.Find(IsReceived);
        buffClock.Follow(nextCommand);

        // When no command can still be on its way, the buffs age to the end of the match, and the HP decide who has won.
        if (isTimeUp && nextCommand is null && buffClock.HasHeardAll)
        {
            buffClock.RunToEnd();
            JudgeByHp();
        }
    }

    /// <summary>
    /// Called when the match's time is up. The match ends as soon as the actions that others have sent in time have run.
    /// </summary>
    public void BattleTimeOver()
    {
        isTimeUp = true;
        IsDecidedByTime = Queue is { isGameOver: false, IsASideDefeated: false };
    }

    protected override void OnLateFrame()
    {
        if (!mayStartSignalWait) lastWithoutSignal = Clock.RealTime;
        mayStartSignalWait = false;
    }

    private void StartClocks()
    {
        Hud.SetPVPTimeNum(MatchSeconds, BattleTimeOver);

        // The start signal may have waited since lastWithoutSignal. Other clients may have begun the match in that time.
        buffClock = new PvpBuffClock(this, Queue!, Countdown.SecondsLeft, secondsUnread: Clock.RealTime - lastWithoutSignal);

        // So this client's countdown is shortened by that time, and the match ends at the same moment for all.
        Countdown.Advance(buffClock.HeadStartSeconds);
    }

    private void JudgeByHp()
    {
        var (friend, enemy) = GetTroopsHp();
        Log.LogInfo(friend.Share, " hp ", enemy.Share);
        if (friend.Share > enemy.Share) WinFinishBattle();
        else LoseFinishBattle();
    }
}

namespace Yorunami.Client;

// The time of a match: what passes for the buffs, and what is left.
public sealed partial class PVPBattleManage
{
    private const int MatchSeconds = 99;

    private PvpBuffClock buffClock = null!;
    private bool isTimeUp, hasReadEscape;
    private double allReadAt = Clock.RealTime;

    /// <summary>The time is up, and no blow had decided the match by then: the shares of HP do.</summary>
    public bool IsDecidedByTime { get; private set; }

    /// <summary>Both sides have the same share of their HP left. A match that ends so is lost by both.</summary>
    public bool IsLevel => GetTroopsHp() is var (friend, enemy) && friend.Share == enemy.Share;

    public override void PassBuffTime(int milliseconds)
    {
        // An action's buffs are laid at its step, however long the show takes to reach the hit.
        if (battleContext.battleItems.Exists(static item => !item.isSkillSpell)) return;
        var nextCommand = battleItemQueue.Find(IsReceived);
        buffClock.Follow(nextCommand);
        if (isTimeUp && nextCommand is null && buffClock.HasHeardAll)
        {
            buffClock.RunOut();
            JudgeByHp();
        }
    }

    /// <summary>The match is judged as soon as the commands that were sent in time have run.</summary>
    public void BattleTimeOver() =>
        (isTimeUp, IsDecidedByTime) = (true, Queue is { isGameOver: false, IsASideDefeated: false });

    // A frame reads one push: behind an escape, the start signal may have lain unread just as long.
    protected override void OnLateFrame() => (allReadAt, hasReadEscape) = (hasReadEscape ? allReadAt : Clock.RealTime, false);

    private void StartClocks()
    {
        Hud.SetPVPTimeNum(MatchSeconds, BattleTimeOver);
        buffClock = new PvpBuffClock(this, Queue!, Countdown.SecondsLeft, secondsUnread: Clock.RealTime - allReadAt);

        // Whoever hears late of the start may act no longer than the others.
        Countdown.Advance(buffClock.HeadStart);
    }

    // The side with the greater share of its HP left wins; at equal shares both lose.
    private void JudgeByHp()
    {
        var (friend, enemy) = GetTroopsHp();
        Log.LogInfo(friend.Share, " hp ", enemy.Share);
        if (friend.Share > enemy.Share) WinFinishBattle();
        else LoseFinishBattle();
    }
}

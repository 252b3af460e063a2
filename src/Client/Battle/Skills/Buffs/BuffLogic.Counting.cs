namespace Yorunami.Client;

// A buff counts battle time and turns. These two counts decide when the buff begins to act, acts again and ends. A turn passes
// at each event to which the buff reacts, such as a hit on its holder.
public abstract partial class BuffLogic
{
    private int turnNum;
    private int coolTime; // The milliseconds since the buff was laid.

    public EBuffState buffState { get; private set; }

    /// <summary>
    /// The buff's duration in milliseconds or turns. If a buff of the same category is laid later, the duration may grow by that
    /// buff's duration.
    /// </summary>
    public int executeValue { get; internal set; } = record.executeValue;

    /// <summary>The milliseconds that a timed buff has left.</summary>
    public int GetCDTimer() => executeValue - coolTime;

    public int GetTurnNum() => turnNum;

    public bool IsStartTURN() => mAttachBuff.startType == EStartType.TURN && turnNum >= mAttachBuff.startValue;

    /// <summary>
    /// Whether a buff that begins to act after some time is due. At exactly that time it isn't yet. A buff that begins after some
    /// turns is already due at the last of them.
    /// </summary>
    public bool IsStartTime() => mAttachBuff.startType == EStartType.TIME && coolTime > mAttachBuff.startValue;

    /// <summary>Counts one turn, and casts or ends the buff if that is due.</summary>
    public void CalculateTurn(BattleTurnStatus? turn)
    {
        turnNum++;
        var isRepeatDue = mAttachBuff.continueType == EContinueType.TURN && EndsPeriod(turnNum, step: 1);
        CastIfDue(IsStartTURN(), isRepeatDue, turn);

        // A buff that lasts for turns ends only after it has acted. A timed buff may end earlier.
        var hasActed = buffState == EBuffState.execute && executeNum >= 1;
        var isTimeUp = mAttachBuff.executeType == EExecuteType.TURN && turnNum >= executeValue;
        if (hasActed && (isTimeUp || IsWorkDone)) Unstall(turn);
    }

    /// <summary>Counts battle time, and casts or ends the buff if that is due.</summary>
    public void CalculateCoolTime(int milliseconds)
    {
        coolTime += milliseconds;
        var isRepeatDue = mAttachBuff.continueType == EContinueType.TIME && EndsPeriod(coolTime, step: milliseconds);
        CastIfDue(IsStartTime(), isRepeatDue, turn: null);

        var isTimeUp = mAttachBuff.executeType == EExecuteType.TIME && coolTime >= executeValue;
        if (isTimeUp || IsWorkDone) Unstall(turn: null);
    }

    private bool IsWorkDone => executeNum >= mAttachBuff.workNumber;

    private bool EndsPeriod(int count, int step)
    {
        var period = mAttachBuff.continueValue;
        if (period <= 0) return false;

        var periodsBefore = (count - step) / period;
        return count / period > periodsBefore;
    }

    private void CastIfDue(bool isStartDue, bool isRepeatDue, BattleTurnStatus? turn)
    {
        var isDue = buffState == EBuffState.execute ? isRepeatDue : isStartDue;
        if (!isDue) return;

        buffState = EBuffState.execute;
        PublicCast(turn);
    }
}

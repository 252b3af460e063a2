namespace Yorunami.Client;

// The two counts that start, repeat and end a buff: by the turns of its moment, and by battle time.
public abstract partial class BuffLogic
{
    private int turnNum;
    private int coolTime;

    public EBuffState buffState { get; private set; }

    /// <summary>The duration in milliseconds or turns; stacking adds to it.</summary>
    public int executeValue { get; internal set; } = record.executeValue;

    /// <summary>Milliseconds left of a timed buff.</summary>
    public int GetCDTimer() => executeValue - coolTime;

    public int GetTurnNum() => turnNum;

    public bool IsStartTURN() => mAttachBuff.startType == EStartType.TURN && turnNum >= mAttachBuff.startValue;

    public bool IsStartTime() => mAttachBuff.startType == EStartType.TIME && coolTime > mAttachBuff.startValue;

    public void CalculateTurn(BattleTurnStatus? turn)
    {
        turnNum++;
        Advance(IsStartTURN(), mAttachBuff.continueType == EContinueType.TURN && EndsPeriod(turnNum, 1), turn);
        var isTimeUp = mAttachBuff.executeType == EExecuteType.TURN && turnNum >= executeValue;
        if (buffState == EBuffState.execute && executeNum >= 1 && (isTimeUp || IsWorkDone)) Unstall(turn);
    }

    /// <param name="elapsed">Milliseconds of battle time.</param>
    public void CalculateCoolTime(int elapsed)
    {
        coolTime += elapsed;
        Advance(IsStartTime(), mAttachBuff.continueType == EContinueType.TIME && EndsPeriod(coolTime, elapsed), null);
        var isTimeUp = mAttachBuff.executeType == EExecuteType.TIME && coolTime >= executeValue;
        if (isTimeUp || IsWorkDone) Unstall(null);
    }

    private bool IsWorkDone => executeNum >= mAttachBuff.workNumber;

    // A buff without a period doesn't repeat.
    private bool EndsPeriod(int count, int step) =>
        mAttachBuff.continueValue is > 0 and var period && count / period > (count - step) / period;

    private void Advance(bool starts, bool repeats, BattleTurnStatus? turn)
    {
        if (buffState == EBuffState.execute ? repeats : starts)
        {
            buffState = EBuffState.execute;
            PublicCast(turn);
        }
    }
}

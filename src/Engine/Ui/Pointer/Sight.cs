namespace Yorunami.Engine;

/// <summary>
/// What a hand or a key has before it. A press counts when what it meets has been there, as it is, for long enough to be seen,
/// or when the hand has come to it since. What was pressed before doesn't matter, and a press that doesn't count changes nothing.
/// </summary>
public sealed class Sight
{
    /// <summary>A double click is nearly over by then.</summary>
    private const double SecondsToSee = 0.4;

    /// <summary>A slow one isn't, and would take back what its first click has done.</summary>
    private const double LongestDoubleClick = 0.5;

    /// <summary>What can't be taken back has to be read.</summary>
    public const double SecondsToRead = 1.2;

    // Things move under a resting hand too, but seldom: looking now and then is enough.
    private const double SecondsBetweenLooks = 0.09;

    private readonly Looks looks = new();
    private SceneObject? stepping;
    private bool isAnother;
    private double since = double.NegativeInfinity, lookedAt = double.NegativeInfinity, takenAt = double.NegativeInfinity;

    /// <summary>The last look is long ago.</summary>
    public bool IsLookDue => Clock.RealTime - lookedAt > SecondsBetweenLooks;

    private Control? Control => looks.Thing?.Get<Control>();

    /// <summary>It is what was there at the last look.</summary>
    public bool IsStill(SceneObject? present) => looks.AreOf(present);

    /// <summary>Takes note of what is there now, and says whether it has just come.</summary>
    public bool Watch(SceneObject? present)
    {
        lookedAt = Clock.RealTime;
        if (IsStill(present)) return false;
        isAnother = !ReferenceEquals(present, looks.Thing);
        TurnTo(present);
        since = Clock.RealTime;
        return true;
    }

    /// <summary>The hand goes on to what was there before.</summary>
    public void TurnTo(SceneObject? present) => looks.Remember(present);

    /// <summary>
    /// The hand was on its way when what is there came up, and has reached it. So it doesn't go on clicking from before, but may not
    /// have seen it yet either.
    /// </summary>
    public void Reach() => isAnother = false;

    /// <summary>The hand has come to whatever is there.</summary>
    public void Aim() => since = takenAt = double.NegativeInfinity;

    /// <summary>Whether a press would count now.</summary>
    public bool Admits(bool isGrave = false)
    {
        if (stepping is not null && ReferenceEquals(looks.Thing, stepping))
            return Control is not { MergesDoubleClick: true } || Clock.LastFrameTime - takenAt >= LongestDoubleClick;
        var hasToBeRead = isGrave || Control is { IsGrave: true } || (isAnother && Control is { NeedsReading: true });
        var needed = hasToBeRead ? SecondsToRead : Control is { MergesDoubleClick: true } ? LongestDoubleClick : SecondsToSee;
        return Clock.LastFrameTime - since >= needed;
    }

    /// <summary>Whether a press counts. What is grave, or merges a double click, then has to be seen anew.</summary>
    public bool Take(bool isGrave = false)
    {
        var (control, counts) = (Control, Admits(isGrave));
        if (counts && control is not null)
            (stepping, takenAt) = (control is { TakesEveryPress: true } ? looks.Thing : null, Clock.RealTime);
        if (counts ? isGrave || control is { IsGrave: true } or { MergesDoubleClick: true } : control is { AwaitsPause: true })
            (since, isAnother) = (Clock.RealTime, isAnother && !counts);
        return counts;
    }
}

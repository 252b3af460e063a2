namespace Yorunami.Engine;

/// <summary>
/// Decides whether a press counts, for the pointer or for one key. A press counts if the player can have seen the target: if the
/// target has been there unchanged for long enough, or if the player has moved the pointer onto it. So a hasty click doesn't hit
/// something that has just come up.
/// </summary>
public sealed class Sight
{
    // How many seconds most things have to be in sight before a press counts. A double click is nearly over by then.
    private const double SecondsToSee = 0.4;

    // How many seconds a control that merges double clicks has to be in sight before a press counts. Even a slow double click is
    // over by then.
    private const double LongestDoubleClick = 0.5;

    /// <summary>How many seconds a control has to be in sight if the player must have read it before a press counts.</summary>
    public const double SecondsToRead = 1.2;

    // While the pointer rests, the target seldom changes. So it is looked up again only after this many seconds.
    private const double SecondsBetweenWatches = 0.09;

    private readonly Looks looks = new();

    // The control that was pressed last, if it takes every press; null otherwise.
    private SceneObject? repeatable;

    // Whether the target has come up in the place of something else. A hasty press may still be meant for what was there before.
    private bool isNewcomer;

    // The real time at which the target came into sight. Minus infinity if the player has moved the pointer onto the target, so
    // that a press counts at once.
    private double seenFrom = double.NegativeInfinity;

    private double watchedAt = double.NegativeInfinity, takenAt = double.NegativeInfinity;

    public bool IsWatchDue => Clock.RealTime - watchedAt > SecondsBetweenWatches;

    private Control? Control => looks.Remembered?.Get<Control>();

    /// <summary>Whether an object is the target that was noted last, and looks as it did then.</summary>
    public bool IsStill(SceneObject? present) => looks.Matches(present);

    /// <summary>Takes note of the object that is the target now. Returns whether it has just come up or changed.</summary>
    public bool Watch(SceneObject? present)
    {
        watchedAt = Clock.RealTime;
        if (IsStill(present)) return false;
        isNewcomer = !ReferenceEquals(present, looks.Remembered);
        seenFrom = Clock.RealTime;
        looks.Remember(present);
        return true;
    }

    /// <summary>
    /// Makes another object the target, because the pointer or a list has moved. The object isn't new on the screen. So it counts
    /// as having been in sight for as long as the last target.
    /// </summary>
    public void TurnTo(SceneObject? present) => looks.Remember(present);

    /// <summary>Notes that the player has moved the pointer onto the target, so that a press counts at once.</summary>
    public void Aim()
    {
        seenFrom = double.NegativeInfinity;
        takenAt = double.NegativeInfinity;
    }

    /// <summary>
    /// Notes that the target has come up in the way of a moving pointer. The player needs some time to see the target before a
    /// press counts, but not the longer time of <see cref="Control.NeedsReading"/>: the pointer was elsewhere before,
    /// so the press can't be meant for what was here.
    /// </summary>
    public void NoteMovingPointer() => isNewcomer = false;

    /// <summary>Whether a press on the target would count now.</summary>
    /// <param name="isGrave">
    /// Whether the target counts as grave, even if it is no control with <see cref="Control.IsGrave"/>.
    /// </param>
    public bool Admits(bool isGrave = false)
    {
        // The player may have pressed at any time since the last frame. So only the time up to the last frame counts.
        var now = Clock.LastFrameTime;

        var isPressedAgain = repeatable is not null && ReferenceEquals(looks.Remembered, repeatable);
        if (!isPressedAgain) return now - seenFrom >= SecondsNeeded(isGrave);

        // The control takes every press. But if it merges double clicks, the second half of a double click doesn't count.
        return Control is not { MergesDoubleClick: true } || now - takenAt >= LongestDoubleClick;
    }

    /// <summary>
    /// Takes note of a press on the target, and returns whether the press counts. If so, a target that is grave or merges double
    /// clicks has to be in sight anew before the next press.
    /// </summary>
    public bool TakePress(bool isGrave = false)
    {
        var control = Control;
        if (!Admits(isGrave))
        {
            // A control that awaits a pause in clicking has to be in sight anew after each press that comes too early.
            if (control is { AwaitsPause: true }) seenFrom = Clock.RealTime;
            return false;
        }

        if (control is not null)
        {
            repeatable = control.TakesEveryPress ? looks.Remembered : null;
            takenAt = Clock.RealTime;
        }

        if (isGrave || control is { IsGrave: true } or { MergesDoubleClick: true })
        {
            seenFrom = Clock.RealTime;
            isNewcomer = false;
        }

        return true;
    }

    private double SecondsNeeded(bool isGrave)
    {
        if (isGrave || Control is { IsGrave: true }) return SecondsToRead;
        if (isNewcomer && Control is { NeedsReading: true }) return SecondsToRead;
        return Control is { MergesDoubleClick: true } ? LongestDoubleClick : SecondsToSee;
    }
}

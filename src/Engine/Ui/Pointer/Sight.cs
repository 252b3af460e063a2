namespace Yorunami.Engine;

/// <summary>
/// Decides whether a press counts, for the pointer or for one key. It counts when its target has been there, unchanged, for long
/// enough to be seen, or when the pointer was moved onto the target since. A press that doesn't count changes nothing, except for
/// a control that <see cref="Control.AwaitsPause">awaits a pause</see>.
/// </summary>
public sealed class Sight
{
    /// <summary>How many seconds most things have to be in sight. A double click is nearly over by then.</summary>
    private const double SecondsToSee = 0.4;

    /// <summary>
    /// How many seconds a control that merges double clicks has to be in sight. Even a slow double click is over by then.
    /// </summary>
    private const double LongestDoubleClick = 0.5;

    /// <summary>How many seconds a control has to be in sight if it must have been read before a press counts.</summary>
    public const double SecondsToRead = 1.2;

    /// <summary>
    /// After how many seconds the target is looked up again while the pointer rests. It seldom changes then.
    /// </summary>
    private const double SecondsBetweenLooks = 0.09;

    private readonly Looks looks = new();

    /// <summary>The control that was pressed last, if it takes every press.</summary>
    private SceneObject? stepping;

    /// <summary>
    /// Whether the target has come up in the place of something else, for which a hasty press may still be meant.
    /// </summary>
    private bool isNewcomer;

    /// <summary>
    /// The real time since which the target has been in sight. Minus infinity once the pointer was moved onto the target, which
    /// counts as having seen it.
    /// </summary>
    private double since = double.NegativeInfinity;

    /// <summary>The real time of the last call of <see cref="Watch"/>, and of the last press that counted.</summary>
    private double lookedAt = double.NegativeInfinity, takenAt = double.NegativeInfinity;

    /// <summary>Whether it is time to look up again which object a press would reach.</summary>
    public bool IsLookDue => Clock.RealTime - lookedAt > SecondsBetweenLooks;

    private Control? Control => looks.Thing?.Get<Control>();

    /// <summary>Whether an object is the target that was noted last, and looks as it did then.</summary>
    public bool IsStill(SceneObject? present) => looks.Matches(present);

    /// <summary>Takes note of the object that is the target now. Returns whether it has just come up or changed.</summary>
    public bool Watch(SceneObject? present)
    {
        lookedAt = Clock.RealTime;
        if (IsStill(present)) return false;
        isNewcomer = !ReferenceEquals(present, looks.Thing);
        since = Clock.RealTime;
        TurnTo(present);
        return true;
    }

    /// <summary>
    /// Changes to another target that was already there. It counts as having been in sight for as long as the last target.
    /// </summary>
    public void TurnTo(SceneObject? present) => looks.Remember(present);

    /// <summary>Notes that the player has moved the pointer onto the target, so that a press counts at once.</summary>
    public void Aim()
    {
        since = double.NegativeInfinity;
        takenAt = double.NegativeInfinity;
    }

    /// <summary>
    /// Notes that the pointer has reached the target, though it was already moving when the target came up. So the player isn't
    /// still clicking on what was there before. But a press has to wait until the player can have seen the target.
    /// </summary>
    public void Reach() => isNewcomer = false;

    /// <summary>Whether a press on the target would count now.</summary>
    /// <param name="isGrave">Whether the target must have been read, even if it is no control that says so.</param>
    public bool Admits(bool isGrave = false)
    {
        // The player has pressed during the last frame, however long that took. So only the time before that frame counts.
        var now = Clock.LastFrameTime;

        var isPressedAgain = stepping is not null && ReferenceEquals(looks.Thing, stepping);
        if (!isPressedAgain) return now - since >= SecondsNeeded(isGrave);

        // This control takes every press, but perhaps not the second half of a double click.
        return Control is not { MergesDoubleClick: true } || now - takenAt >= LongestDoubleClick;
    }

    /// <summary>
    /// Presses the target, and returns whether the press counts. If so, a target that is grave or merges double clicks has to be
    /// in sight anew before the next press.
    /// </summary>
    public bool Take(bool isGrave = false)
    {
        var control = Control;
        if (!Admits(isGrave))
        {
            // Whoever clicks on and on has to pause first, so the time for which this control has been in sight begins anew.
            if (control is { AwaitsPause: true }) since = Clock.RealTime;
            return false;
        }

        if (control is not null)
        {
            stepping = control.TakesEveryPress ? looks.Thing : null;
            takenAt = Clock.RealTime;
        }

        if (isGrave || control is { IsGrave: true } or { MergesDoubleClick: true })
        {
            since = Clock.RealTime;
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

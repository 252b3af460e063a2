namespace Yorunami.Engine;

/// <summary>
/// Presses that follow each other at one spot, or on one key. Only the first of them is meant for what is there: nobody can have
/// read what it has brought, and so nobody gets the others.
/// </summary>
public sealed class PressRun
{
    /// <summary>A double click is over by then. Who clicks on through a result doesn't look for longer than that.</summary>
    private const double Seconds = 0.5, GraveSeconds = 1.2;

    /// <summary>Who goes through a list has read the next row before it moves up.</summary>
    private const double NextRowSeconds = 0.8;

    private SceneObject? last;
    private double countedAt = double.NegativeInfinity, pressedAt = double.NegativeInfinity;

    /// <summary>Whether a press on it would count now.</summary>
    public bool Admits(SceneObject? control) => control?.Get<Control>() switch
    {
        { TakesEveryPress: true } when ReferenceEquals(control, last) => true,
        { IsGrave: true } => Clock.LastFrameTime - pressedAt >= (IsOfNextRow(control) ? NextRowSeconds : GraveSeconds),
        _ => Clock.LastFrameTime - countedAt >= Seconds,
    };

    /// <summary>Takes note of a press, and says whether it counts.</summary>
    public bool Take(SceneObject? control)
    {
        var counts = Admits(control);
        pressedAt = Clock.RealTime;
        if (counts) (last, countedAt) = (control ?? last, pressedAt);
        return counts;
    }

    /// <summary>The next press counts, whatever it meets.</summary>
    public void End() => countedAt = pressedAt = double.NegativeInfinity;

    private bool IsOfNextRow(SceneObject control) => !ReferenceEquals(control, last) && control.Path == last?.Path;
}

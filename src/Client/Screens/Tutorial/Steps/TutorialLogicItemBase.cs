namespace Yorunami.Client;

/// <summary>The base of the steps in the tutorial's first battle. The end of a step starts the next one at once.</summary>
public abstract class TutorialLogicItemBase
{
    private Action? endAct;

    public virtual void StartStep() { }

    public virtual void SetEnd(Action act) => endAct = act;

    public virtual void End() => endAct?.Invoke();

    public virtual void Dispose() => endAct = null;

    /// <summary>Does something after some seconds, unless the step is over by then.</summary>
    /// <param name="isRunTime">Whether these are seconds of real time, and not of game time.</param>
    protected void After(float seconds, Action action, bool isRunTime = true) => TimeDelay.inst.Add(() =>
    {
        if (endAct is not null) action();
    }, seconds, isRunTime);
}

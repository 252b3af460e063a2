namespace Yorunami.Client;

/// <summary>One step of a chain. Its end starts the next step inside the call.</summary>
public abstract class TutorialLogicItemBase
{
    private Action? endAct;

    public virtual void StartStep() { }

    public virtual void SetEnd(Action act) => endAct = act;

    public virtual void End() => endAct?.Invoke();

    public virtual void Dispose() => endAct = null;

    /// <summary>Runs that later, unless the step is over by then.</summary>
    protected void After(float seconds, Action action, bool isRunTime = true) => TimeDelay.inst.Add(() =>
    {
        if (endAct is not null) action();
    }, seconds, isRunTime);
}

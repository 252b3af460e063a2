namespace Yorunami.Client;

public abstract class TutorialLogicAdapter : ITutorialLogic
{
    private Action? endAct;

    /// <summary>In a chain of step items, the one that runs now.</summary>
    protected TutorialLogicItemBase? curStepItem { get; set; }

    /// <summary>In a chain of step items, the number of the next.</summary>
    protected int stepInt { get; set; }

    public virtual void StartLogic() { }

    public virtual bool IsOnEndSave() => false;

    public virtual void SetStep(int step) => stepInt = step;

    public virtual void SetEndAction(Action act) => endAct = act;

    /// <summary>The end action runs first, and only once: what follows has begun when this logic is disposed.</summary>
    public virtual void End()
    {
        (var act, endAct) = (endAct, null);
        act?.Invoke();
        Dispose();
    }

    public virtual void Dispose() { }
}

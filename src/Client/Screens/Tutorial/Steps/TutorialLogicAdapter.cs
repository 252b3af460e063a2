namespace Yorunami.Client;

/// <summary>The base of the stages of the main tutorial and of the guides to features.</summary>
public abstract class TutorialLogicAdapter : ITutorialLogic
{
    private Action? endAct;

    /// <summary>The present step, if the steps are objects of their own, as in the first battle.</summary>
    protected TutorialLogicItemBase? curStepItem { get; set; }

    /// <summary>The number of the next step.</summary>
    protected int stepInt { get; set; }

    public virtual void StartLogic() { }

    public virtual bool IsOnEndSave() => false;

    public virtual void SetStep(int step) => stepInt = step;

    public virtual void SetEndAction(Action act) => endAct = act;

    /// <summary>
    /// Calls the action that was set for the end, at most once, and then disposes this object. The action may already have
    /// started the next stage.
    /// </summary>
    public virtual void End()
    {
        var act = endAct;
        endAct = null;
        act?.Invoke();
        Dispose();
    }

    public virtual void Dispose() { }
}

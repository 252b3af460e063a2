namespace Yorunami.Client;

/// <summary>A step that waits for an event, then does something, and ends.</summary>
public class TutorialEventTrigerItem(string eventStr = "") : TutorialLogicItemBase
{
    protected string trigerHandelStr { get; private set; } = eventStr;

    public void SetEventStr(string eventStr) => trigerHandelStr = eventStr;

    public override void StartStep() => OnAddEvent(trigerHandelStr);

    /// <summary>Begins to listen to the step's event. The parameter has no effect, because a step has only this event.</summary>
    public virtual void OnAddEvent(string s) => EngineEventManager.GetInstance().AddEventListener(trigerHandelStr, TrigerHandel);

    public virtual void OnRemoveEvent(string s) =>
        EngineEventManager.GetInstance().RemoveEventListener(trigerHandelStr, TrigerHandel);

    /// <summary>Whether this is the event for which the step waits.</summary>
    public virtual bool CheckEventHandel(EngineEvent e) => true;

    /// <summary>
    /// Handles an event. If the step has waited for this event, the step stops listening and acts. It doesn't wait for
    /// <see cref="End"/> to stop listening, because that may come much later.
    /// </summary>
    public virtual void TrigerHandel(EngineEvent e)
    {
        if (!CheckEventHandel(e)) return;
        OnRemoveEvent(trigerHandelStr);
        CallHandel(e);
        PreEnd();
    }

    public virtual void CallHandel(EngineEvent e) { }

    /// <summary>Ends the step right after its event. Only a <see cref="LastingStep"/> goes on.</summary>
    public virtual void PreEnd() => End();

    public override void End()
    {
        OnRemoveEvent(trigerHandelStr);
        base.End();
    }

    public override void Dispose()
    {
        OnRemoveEvent(trigerHandelStr);
        base.Dispose();
    }
}

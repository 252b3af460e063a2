namespace Yorunami.Client;

/// <summary>A step of the tutorial's first battle that waits for an event, then does something, and ends.</summary>
public class TutorialEventTrigerItem(string eventStr = "") : TutorialLogicItemBase
{
    protected string trigerHandelStr { get; private set; } = eventStr;

    public void SetEventStr(string eventStr) => trigerHandelStr = eventStr;

    public override void StartStep() => OnAddEvent(trigerHandelStr);

    /// <summary>The parameter has no effect, because a step has only one event.</summary>
    public virtual void OnAddEvent(string s) => EngineEventManager.GetInstance().AddEventListener(trigerHandelStr, TrigerHandel);

    public virtual void OnRemoveEvent(string s) =>
        EngineEventManager.GetInstance().RemoveEventListener(trigerHandelStr, TrigerHandel);

    /// <summary>Whether this is the event for which the step waits.</summary>
    public virtual bool CheckEventHandel(EngineEvent e) => true;

    public virtual void TrigerHandel(EngineEvent e)
    {
        if (!CheckEventHandel(e)) return;

        // End stops listening too, but may come much later.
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

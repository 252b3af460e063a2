namespace Yorunami.Client;

/// <summary>A step that waits for an event, acts, and ends.</summary>
public class TutorialEventTrigerItem(string eventStr = "") : TutorialLogicItemBase
{
    protected string trigerHandelStr { get; private set; } = eventStr;

    public void SetEventStr(string eventStr) => trigerHandelStr = eventStr;

    public override void StartStep() => OnAddEvent(trigerHandelStr);

    public virtual void OnAddEvent(string s) => EngineEventManager.GetInstance().AddEventListener(trigerHandelStr, TrigerHandel);

    public virtual void OnRemoveEvent(string s) =>
        EngineEventManager.GetInstance().RemoveEventListener(trigerHandelStr, TrigerHandel);

    public virtual bool CheckEventHandel(EngineEvent e) => true;

    /// <summary>A step that ends later than its event still acts only once.</summary>
    public virtual void TrigerHandel(EngineEvent e)
    {
        if (!CheckEventHandel(e)) return;
        OnRemoveEvent(trigerHandelStr);
        CallHandel(e);
        PreEnd();
    }

    public virtual void CallHandel(EngineEvent e) { }

    /// <summary>Empty in a step that ends later than its event.</summary>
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

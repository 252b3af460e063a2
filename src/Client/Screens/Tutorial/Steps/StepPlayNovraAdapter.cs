namespace Yorunami.Client;

/// <summary>A step that plays a story scene when its event comes. It ends with the scene.</summary>
public class StepPlayNovraAdapter : LastingStep
{
    private string novraStr = "";

    public void SetData(string eventStr, string novraStr)
    {
        SetEventStr(eventStr);
        this.novraStr = novraStr;
    }

    public override void CallHandel(EngineEvent e) => NovraManager.Instance.start(novraStr, End);
}

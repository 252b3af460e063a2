namespace Yorunami.Client;

/// <summary>The base of the stages of the main tutorial that are a sequence of scenes and presses.</summary>
public abstract class TutorialStageLogic(TutorialViewController.MType stage) : TutorialLogicAdapter
{
    /// <summary>The seconds in which something that has just appeared comes to rest.</summary>
    protected const float Moment = 0.1f;

    private readonly ClickBtnMachine machine = new();

    protected static TutorialView View => TutorialViewController.Inst.ShowTutorialView();

    public override void StartLogic()
    {
        UpdateLogic();
        View.SetViewTop();
    }

    public void UpdateLogic()
    {
        machine.SetTrackE(stage);
        Script(machine);
        machine.Start(End);
    }

    /// <summary>If the player leaves after this, the tutorial goes on with the next stage.</summary>
    public void EndApi() => TutorialViewController.Inst.SaveStepEnd(stage);

    public override void Dispose() => machine.Stop();

    protected abstract void Script(ClickBtnMachine guide);
}

namespace Yorunami.Client;

/// <summary>A stage of the main tutorial that is one sequence of scenes and presses.</summary>
public abstract class TutorialStageLogic(TutorialViewController.MType stage) : TutorialLogicAdapter
{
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

    /// <summary>From here on, a player who leaves comes back at the next stage.</summary>
    public void EndApi() => TutorialViewController.Inst.SaveStepEnd(stage);

    public override void Dispose() => machine.Stop();

    protected abstract void Script(ClickBtnMachine guide);
}

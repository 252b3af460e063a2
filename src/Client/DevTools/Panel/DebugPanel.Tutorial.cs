namespace Yorunami.Client;

// Jumps to another step of the tutorial. The game then restarts, and goes on at that step.
public sealed partial class DebugPanel
{
    // The step that was typed, or null if the text is no number. An empty field stands for the end of the tutorial. The step is
    // typed into the field that also has the PVP time.
    private int? TypedStep => pvpTimeText.Text == "" ? TutorialSteps.Finished : pvpTimeText.Text.TypedInt();

    public void SkipTutorial() => JumpTo(TutorialSteps.Finished);

    public void SetTutorial()
    {
        if (TypedStep is { } step) JumpTo(step);
    }

    /// <summary>
    /// Sets which of the short guides to single features are done. The typed number has a bit for each guide.
    /// </summary>
    public void SetFriendlyTutorial()
    {
        if (TypedStep is not { } step) return;
        TutorialViewController.Inst.curFriendLyStepInt = step;
        this.Ask<SetTutorialStepApi>(request => request.SetFriendlyTutorialStep(step)).Then(GameInitialization.Restart);
    }

    private void JumpTo(int step)
    {
        this.Ask<SetTutorialStepApi>(request => request.SetTutorialStep(step)).Then(MarkGuidePagesSeen);

        // Until the restart, this device counts the step as done, so that the game doesn't start the step yet. After the restart,
        // the server tells which steps are still to do.
        TutorialViewController.Inst.SetStepEnd((TutorialViewController.MType)step);

        // The tutorial's first battle may be holding the enemies back at this moment. Now they may act.
        Queue?.monsterPause = false;
    }

    private void MarkGuidePagesSeen()
    {
        // The constant lists the pages of all guides.
        DataManage.Player.TutorialInfoValue = TutorialConst.tutorialGuildStepStr;
        this.Ask<SetTutorialInfoValueApi>(request => request.SetTutorialInfoValue()).Then(() =>
        {
            Close();
            GameInitialization.Restart();
        });
    }
}

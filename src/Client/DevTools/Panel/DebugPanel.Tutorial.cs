namespace Yorunami.Client;

// Jumps in the tutorial. Each ends in a soft restart, from which the game goes on at the new step.
public sealed partial class DebugPanel
{
    private const string AllGuidePages = ",1,3,4,5,6,9,11,12,13,15,16,18,";

    private int? TypedStep => pvpTimeText.Text == "" ? TutorialViewController.Finished : pvpTimeText.Text.TypedInt();

    public void SkipTutorial() => JumpTo(TutorialViewController.Finished);

    public void SetTutorial()
    {
        if (TypedStep is { } step) JumpTo(step);
    }

    public void SetFriendlyTutorial()
    {
        if (TypedStep is { } step)
            this.Ask<SetTutorialStepApi>(request => request.SetFriendlyTutorialStep(step)).Then(GameInitialization.Restart);
    }

    private void JumpTo(int step)
    {
        this.Ask<SetTutorialStepApi>(request => request.SetTutorialStep(step)).Then(MarkGuidePagesSeen);
        TutorialViewController.Inst.SetStepEnd((TutorialViewController.MType)step);
        Queue?.monsterPause = false;
    }

    private void MarkGuidePagesSeen()
    {
        DataManage.Player.TutorialInfoValue = AllGuidePages;
        this.Ask<SetTutorialInfoValueApi>(request => request.SetTutorialInfoValue()).Then(() =>
        {
            GameInitialization.Restart();
            Open();
        });
    }
}

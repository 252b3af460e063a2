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
        if (TypedStep is { } step) StepRequest(GameInitialization.Restart).SetFriendlyTutorialStep(step);
    }

    private static SetTutorialStepApi StepRequest(SetTutorialStepApi.SetTutorialCallBack saved)
    {
        var request = SceneConstant.UIContainer.Add<SetTutorialStepApi>();
        request.callBack = saved;
        return request;
    }

    private void JumpTo(int step)
    {
        StepRequest(MarkGuidePagesSeen).SetTutorialStep(step);
        TutorialViewController.Inst.SetStepEnd((TutorialViewController.MType)step);
        Queue?.monsterPause = false;
    }

    private void MarkGuidePagesSeen()
    {
        DataManage.Player.TutorialInfoValue = AllGuidePages;
        var request = Owner.Add<SetTutorialInfoValueApi>();
        request.callBack = () =>
        {
            GameInitialization.Restart();
            Open();
        };
        request.SetTutorialInfoValue();
    }
}

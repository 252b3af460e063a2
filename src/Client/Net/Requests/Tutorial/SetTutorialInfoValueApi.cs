namespace Yorunami.Client;

/// <summary>Stores on the server which pages of the guide the player has seen.</summary>
public sealed class SetTutorialInfoValueApi : ServiceAPI
{
    public void SetTutorialInfoValue()
    {
        checkNewDay = false;
        Launch(
            ApiPaths.SET_TUTORIAL_INFO_VALUE,
            Me,
            ("tutorialInfo", DataManage.GetInstance().playerData?.TutorialInfoValue ?? ""));
    }
}

namespace Yorunami.Client;

/// <summary>Saves which guide pages the player has seen.</summary>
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

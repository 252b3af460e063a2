namespace Yorunami.Client;

/// <summary>
/// What the player has been told once, which the server keeps: on a new device nobody is new again. Guides go by their first page,
/// and a chapter's hard quests by their first.
/// </summary>
public static class OldNews
{
    public static bool Has(int id) => DataManage.GetInstance().playerData?.TutorialInfoValue.Contains($",{id},") == true;

    public static void Add(int id)
    {
        if (Has(id) || DataManage.GetInstance().playerData is not { } player) return;
        player.TutorialInfoValue = $"{id}";
        SceneConstant.networkController.Ask<SetTutorialInfoValueApi>(request =>
        {
            request.needLoadingView = false;
            request.SetTutorialInfoValue();
        });
    }
}

namespace Yorunami.Client;

/// <summary>
/// Remembers the ids of the news that the player has been told and needn't be told again. The id of a guide is that of its first
/// page. The id of the news that a chapter's hard quests have opened is that of the first of these quests. The server keeps the
/// ids, so that nothing is told again on a new device.
/// </summary>
public static class OldNews
{
    public static bool Has(int id) => DataManage.GetInstance().playerData?.TutorialInfoValue.Contains($",{id},") == true;

    public static void Add(int id)
    {
        if (Has(id) || DataManage.GetInstance().playerData is not { } player) return;
        player.AddTutorialInfo(id);
        SceneConstant.networkController.Ask<SetTutorialInfoValueApi>(request =>
        {
            request.needLoadingView = false;
            request.SetTutorialInfoValue();
        });
    }
}

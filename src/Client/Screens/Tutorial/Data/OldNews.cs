namespace Yorunami.Client;

/// <summary>
/// Remembers by ids what the player has been told and needn't be told again. A guide has the id of its first page. The news that
/// a chapter's hard quests have opened has the id of the first of them. The server keeps the ids, so that nothing is told again
/// on a new device.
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

namespace Yorunami.Client;

/// <summary>
/// Remembers what the player has already been told and needn't be told again. The server keeps it, so that it also holds on a new
/// device. A guide has the id of its first page, and the opening of a chapter's hard quests that of the first of them.
/// </summary>
public static class OldNews
{
    public static bool Has(int id) => DataManage.GetInstance().playerData?.TutorialInfoValue.Contains($",{id},") == true;

    public static void Add(int id)
    {
        if (Has(id) || DataManage.GetInstance().playerData is not { } player) return;

        // Setting the value adds the id to those that are there.
        player.TutorialInfoValue = $"{id}";
        SceneConstant.networkController.Ask<SetTutorialInfoValueApi>(request =>
        {
            request.needLoadingView = false;
            request.SetTutorialInfoValue();
        });
    }
}

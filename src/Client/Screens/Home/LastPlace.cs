namespace Yorunami.Client;

/// <summary>
/// A picture of the district where the player was last. It is the background for the results of battles and for units that
/// evolve.
/// </summary>
public sealed class LastPlace : Image
{
    private const string PictureForNewPlayers = "adv_bg_park";

    protected override void OnEnabled()
    {
        var district = MasterDataManage.GetMasterData<MChapter>(MyPageManager.GetInstance().lastSelectChatperId);
        Sprite = Resources.Find<Sprite>("bg/" + (district?.backgroundImageName ?? PictureForNewPlayers));
    }
}

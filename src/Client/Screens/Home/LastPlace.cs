namespace Yorunami.Client;

/// <summary>The district where the player was last: whatever happens to the band, it happens there.</summary>
public sealed class LastPlace : Image
{
    private const string First = "adv_bg_park";

    protected override void OnEnabled()
    {
        var district = MasterDataManage.GetMasterData<MChapter>(MyPageManager.GetInstance().lastSelectChatperId);
        Sprite = Resources.Find<Sprite>("bg/" + (district?.backgroundImageName ?? First));
    }
}

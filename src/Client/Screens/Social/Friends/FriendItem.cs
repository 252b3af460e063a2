namespace Yorunami.Client;

/// <summary>A player on the friend screen, with the ways to their profile and their guild.</summary>
public abstract class FriendItem : Component
{
    public FriendInfo friendInfo { get; private set; } = new();

    public ChatPlayerInfo playerInfo => ChatPlayerInfo.Of(friendInfo);

    public void setInfo(FriendInfo info)
    {
        friendInfo = info;
        Show(info);
    }

    public void showFriendInfoPanel() => ChatCheckPlayerInfo.OpenFromList(playerInfo);

    protected abstract void Show(FriendInfo info);

    protected void ShowEmblem(GameImage image) =>
        image.ResetSprite("Guild", friendInfo.societyIcon == "" ? "guild_Independents" : friendInfo.societyIcon);

    protected void OpenGuild()
    {
        var isOpen = PlayerData.IsOpen(PlayerData.IsOpenType.isOpenJoinGuild, LanguageManager.Get("guideName"));
        if (!isOpen || friendInfo.societyId <= 0) return;

        // The guild's own screen, which else finds out which guild has been asked, may not have been open yet.
        if (DataManage.Player.societyId == 0) this.Ask<GetApplyingGuildApi>(request => request.GetApplyingGuild());
        GuildItemDetailDlg.OpenFor(this, friendInfo.societyId);
    }
}

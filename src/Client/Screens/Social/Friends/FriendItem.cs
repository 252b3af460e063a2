namespace Yorunami.Client;

/// <summary>The base of the rows on the friend screen. A row shows a player, and opens their profile and their guild.</summary>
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

    protected void ShowEmblem(GameImage image)
    {
        var emblem = friendInfo.societyIcon == "" ? UIIconFactory.NoGuildEmblem : friendInfo.societyIcon;
        image.ResetSprite(UIIconFactory.GUILD_ATLAS, emblem);
    }

    protected void OpenGuild()
    {
        // A player who hasn't come far enough to join a guild is told so instead.
        if (!GuildNews.CheckMayJoin()) return;
        if (friendInfo.societyId <= 0) return;

        // The popup has to know to which guild the player has applied. Usually the guild screen asks for that, but it may not
        // have been open yet.
        if (DataManage.Player.societyId == 0) this.Ask<GetApplyingGuildApi>(request => request.GetApplyingGuild());
        GuildItemDetailDlg.OpenFor(this, friendInfo.societyId);
    }
}

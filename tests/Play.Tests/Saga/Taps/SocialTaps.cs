/*
 * Sends the player through the chat, friend and guild screens. Each method starts with Go, which
 * skips the way if the player has already taken it.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Chats, makes friends and joins a guild, by taps.</summary>
internal sealed class SocialTaps(Thumb thumb)
{
    private Journey Game => thumb.Game;

    public void Say(string line)
    {
        thumb.Go("ChatBtn");
        Game.Type("chatInputText", line);
        thumb.Tap("sendBtn");
    }

    public void AskForFriendship(int playerId)
    {
        thumb.Go("FriendBtn", "tabBtn02");
        // ApplyAsFriend takes a name, so the id is first turned into the name on the server's
        // card.
        Game.ApplyAsFriend(Game.Server.Do(() => Game.Server.Get<Cards>().Get(playerId)).Name);
    }

    public void AcceptFriend(int playerId)
    {
        thumb.Go("FriendBtn", "tabBtn03");
        thumb.Pick<FriendAddItemControl>(row => row.friendInfo.playerID == playerId, row => row.btnAgree);
        thumb.Tap("enterBtn");
    }

    public void LikeAllFriends()
    {
        thumb.Go("FriendBtn");
        thumb.Tap("btnPraiseAll");
    }

    public void Join(Guild guild)
    {
        thumb.Go("side/guildBtn", "tabBtn02");
        Game.Type("searchKeyInput", guild.Name);
        // Taps an item of the search result without comparing it with the guild, so the name has
        // to single the guild out.
        thumb.Tap("searchBtn", "searchResultContainer/GuildInfoItem", "applyGuildBtn", "MessageBox/enterBtn");
    }
}

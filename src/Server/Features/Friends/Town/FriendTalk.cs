namespace Yorunami.Server;

internal sealed class FriendTalk(Town town, Talk talk, Friendships friendships, Cards cards, CoreTables tables, Chat chat)
{
    /// <param name="unitOf">The id of the player whose main unit the line may name.</param>
    public void Say(int speakerId, int friendId, string topic, int unitOf)
    {
        if (!town.IsLively || !friendships.AreFriends(speakerId, friendId)) return;
        if (town.Find(speakerId) is not { } speaker) return;

        var words = new TalkWords(cards.Get(friendId).Name, tables.NameOf(cards.Get(unitOf).MainFormId));
        if (talk.PickLine(TalkKind.Private, topic, speaker, words) is { } line) chat.SayUnasked(speakerId, friendId, line);
    }
}

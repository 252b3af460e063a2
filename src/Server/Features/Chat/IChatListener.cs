namespace Yorunami.Server;

/// <summary>A feature that follows the chat. It is told afterwards, outside any transaction.</summary>
internal interface IChatListener
{
    /// <summary>A person has come into a room.</summary>
    void OnEntered(int personId, int room) { }

    void OnSaid(ChatLine line) { }
}

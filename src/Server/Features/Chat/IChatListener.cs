namespace Yorunami.Server;

/// <summary>A feature that follows the chat. Its methods are called outside any transaction, after what has happened.</summary>
internal interface IChatListener
{
    void OnEntered(int personId, int room) { }
    void OnSaid(ChatLine line) { }
}

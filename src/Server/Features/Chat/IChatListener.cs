namespace Yorunami.Server;

/// <summary>A feature that follows the chat. Its methods are called outside any transaction, after what has happened.</summary>
internal interface IChatListener
{
    /// <summary>Called when a person has come into a room.</summary>
    void OnEntered(int personId, int room) { }

    /// <summary>Called when somebody has said something.</summary>
    void OnSaid(ChatLine line) { }
}

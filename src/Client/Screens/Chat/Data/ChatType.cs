namespace Yorunami.Client;

public static class ChatType
{
    /// <summary>What a message is; it decides the list that takes it.</summary>
    public enum TargetMessageType
    {
        OFFICIAL_ARTIST_LOGINED,
        OFFICIAL_ARTIST,
        SYSTEM,
        ALL,
        SOCIETY,
        PRIVATE,
        ALL_SOCIETY,
        NOTICE,
        SOCIETY_NOTICE,
        SOCIETY_PUBLIC,
        WARNING,
        LOCALSYSTEM,
    }
}

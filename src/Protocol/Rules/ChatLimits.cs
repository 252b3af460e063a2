namespace Yorunami.Protocol;

public static class ChatLimits
{
    public const int LongestLine = 140;

    /// <summary>How many public rooms there are. They are numbered from 1.</summary>
    public const int Rooms = 9;

    /// <summary>How many stars a player's new unit or disc must have to be announced in the chat.</summary>
    public const int AnnouncedStars = 5;
}

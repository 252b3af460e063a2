namespace Yorunami.Protocol;

/// <summary>What both ends know of the chat.</summary>
public static class ChatLimits
{
    public const int LongestLine = 140;

    /// <summary>The public rooms, from 1 on.</summary>
    public const int Rooms = 9;

    /// <summary>From this many stars on, a unit or a disc that a player gets is announced.</summary>
    public const int AnnouncedStars = 5;
}

namespace Yorunami.Protocol;

/// <summary>So long before maintenance begins, the game tells of it and goes back to the title.</summary>
public static class ClosingNotice
{
    public const int Seconds = 5;
}

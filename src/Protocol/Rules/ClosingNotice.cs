namespace Yorunami.Protocol;

/// <summary>How long before maintenance begins the game announces it and goes back to the title.</summary>
public static class ClosingNotice
{
    public const int Seconds = 5;
}

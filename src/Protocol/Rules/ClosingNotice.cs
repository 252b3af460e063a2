namespace Yorunami.Protocol;

/// <summary>How many seconds before the start of maintenance the game announces it, and goes back to the title.</summary>
public static class ClosingNotice
{
    public const int Seconds = 5;
}

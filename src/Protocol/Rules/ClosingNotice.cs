namespace Yorunami.Protocol;

/// <summary>How many seconds before the start of maintenance the game tells the player that it goes back to the title.</summary>
public static class ClosingNotice
{
    public const int Seconds = 5;
}

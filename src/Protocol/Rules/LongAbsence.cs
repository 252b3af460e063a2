namespace Yorunami.Protocol;

/// <summary>After a longer sleep of the machine the game begins afresh, wherever the player was.</summary>
public static class LongAbsence
{
    public const int Seconds = 1200;
}

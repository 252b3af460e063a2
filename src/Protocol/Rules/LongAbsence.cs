namespace Yorunami.Protocol;

/// <summary>How long the machine may sleep before the game, once awake again, starts anew from the title.</summary>
public static class LongAbsence
{
    public const int Seconds = 1200;
}

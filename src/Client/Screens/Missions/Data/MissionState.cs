namespace Yorunami.Client;

/// <summary>Where a mission stands.</summary>
public static class MissionState
{
    /// <summary>The reward can be claimed.</summary>
    public const int COMPLETE = 1;

    /// <summary>The mission has been taken on and is in progress.</summary>
    public const int RECEIVED = 0;

    /// <summary>The reward has been claimed.</summary>
    public const int CLRARED = -1;

    /// <summary>No rule leads here; a row in this state shows neither stamp nor reward.</summary>
    public const int NOT_RECEIVED = -2;

    public static int Of(bool claimed, int count, int target) => claimed ? CLRARED : count < target ? RECEIVED : COMPLETE;
}

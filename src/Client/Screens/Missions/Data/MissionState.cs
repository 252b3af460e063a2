namespace Yorunami.Client;

public static class MissionState
{
    /// <summary>The mission is done, and its reward can be claimed.</summary>
    public const int COMPLETE = 1;

    /// <summary>The player has received the mission, not its reward: it isn't done yet.</summary>
    public const int RECEIVED = 0;

    /// <summary>The reward was claimed.</summary>
    public const int CLRARED = -1;

    /// <summary>A state that no mission has.</summary>
    public const int NOT_RECEIVED = -2;

    public static int Of(bool isClaimed, int count, int target)
    {
        if (isClaimed) return CLRARED;
        return count < target ? RECEIVED : COMPLETE;
    }
}

namespace Yorunami.Client;

/// <summary>What the player chose on the title screen.</summary>
public static class StartUpType
{
    public const int None = -1, Story = 0, Battle = 1, Account = 2;
}

namespace Yorunami.Client;

/// <summary>Keeps the time that is left in the running raid battle.</summary>
public sealed class RaidBossManager : AbsSingleBase<RaidBossManager>
{
    /// <summary>The seconds until the battle ends.</summary>
    public int nowTimer { get; set; }
}

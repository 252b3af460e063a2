namespace Yorunami.Client;

/// <summary>The clock of the running raid battle.</summary>
public sealed class RaidBossManager : AbsSingleBase<RaidBossManager>
{
    /// <summary>The seconds left.</summary>
    public int nowTimer { get; set; }
}

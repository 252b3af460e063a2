namespace Yorunami.Client;

/// <summary>Keeps how many seconds are left in the running raid battle.</summary>
public sealed class RaidBossManager : AbsSingleBase<RaidBossManager>
{
    public int nowTimer { get; set; }
}

namespace Yorunami.Client;

/// <summary>Who asked for a stamina refill.</summary>
public enum RefreshMissionEn
{
    WorldMapOrSpecial = 0,
    BattleResult = 1,
    Standby = 2,

    /// <summary>The checks before an action.</summary>
    VM = 3,
}

namespace Yorunami.Client;

/// <summary>
/// Stops a fight's time while something covers the fight. The player could lose it otherwise, unable to do anything.
/// </summary>
public static class FightCover
{
    public static bool HoldsTime()
    {
        var isFighting = BattleManage.GetInstance() is { IsResultAnnounced: false } and not PVPBattleManage;
        return isFighting && (!MessageBoxManage.IsIdle || SceneConstant.waitPanle.IsSeen);
    }
}

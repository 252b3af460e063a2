namespace Yorunami.Client;

/// <summary>
/// Whatever covers a fight holds it, or it would be lost by time and by blows that nobody can answer. Only a match runs on.
/// </summary>
public static class FightCover
{
    public static bool HoldsTime() => BattleManage.GetInstance() is { HasResult: false } and not PVPBattleManage
        && (!MessageBoxManage.IsIdle || SceneConstant.waitPanle.IsSeen);
}

/*
 * Seals its holder's skills through the base class from laying to end, and adds only its own
 * report types and log lines.
 */
namespace Yorunami.Client;

/// <summary>Freezes its holder, who can do nothing until the buff ends.</summary>
public sealed class IceBuffLogic(MAttachBuff record) : KnockOutBuffLogic(record)
{
    public override BattleResultItemType battleResultItemType => BattleResultItemType.ICE_BUFF;

    protected override BattleResultItemType EndReport => BattleResultItemType.REMOVE_ICE_BUFF;

    public override void Install(BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        base.Install(attacker, defender);
        Log.Warning("初始冰冻BUFF", BuffId);
    }

    /// <summary>
    /// The seal needs no work per cast, but returning true makes Cast count it in executeNum.
    /// </summary>
    protected override bool Act(BattleTurnStatus? turn)
    {
        Log.Warning("执行冰冻BUFF:", BuffId);
        return true;
    }
}

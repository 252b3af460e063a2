namespace Yorunami.Client;

/// <summary>A buff that seals all skills of its holder, the ordinary attack too, for as long as it lasts.</summary>
public abstract class KnockOutBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected abstract BattleResultItemType EndReport { get; }

    public override void Install(BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        base.Install(attacker, defender);
        mHeroLogic.DisableSkill(isSealed: true, isDisableAttack: true);
    }

    protected override void Undo(BattleTurnStatus? turn) => mHeroLogic.DisableSkill(isSealed: false, isDisableAttack: false);

    protected override void ReportEnd(BattleTurnStatus? turn) => Report(EndReport, turn);
}

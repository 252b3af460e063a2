namespace Yorunami.Client;

/// <summary>Keeps its holder out of union skills; see <see cref="CombinationHeroLogic.CheckUnitLogicCanWork"/>.</summary>
public sealed class BanCombinationSkillBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    public override BattleResultItemType battleResultItemType => BattleResultItemType.BAN_COMBINATION;

    protected override void ReportEnd(BattleTurnStatus? turn) => Report(BattleResultItemType.REMOVE_BAN_COMBINATION_BUFF, turn);
}

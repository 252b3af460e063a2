namespace Yorunami.Client;

/// <summary>Union skills for a player who isn't there: automatic mode itself fires none.</summary>
public static class UnionAutomat
{
    private const int Slots = 3;

    /// <summary>The first different union skills that these units can form.</summary>
    public static List<UnionSkillData> Choose(List<UserUnitData> units) =>
        [.. MasterDataManage.GetUnionSkillBreakDownList(units).DistinctBy(skill => skill.skillData?.mUnionSkillId).Take(Slots)];

    /// <summary>Taps the first union skill that the gauge pays for and whose members stand.</summary>
    public static void Fire(BattleManage manager)
    {
        if (manager is not { gamePause: false, isCombination: false, FriendUnion: { } union }) return;
        for (var slot = 0; slot < union.unionSkillDatas.Count; slot++)
        {
            if (union.unionSkillDatas[slot] is { skillData.unitSkill: { } record } skill
                && record.costPoint <= union.combinationSkillBar
                && union.GetUnitLogics(skill.GetUnitIds()).TrueForAll(IsFree))
            {
                SkillManager.GetInstance().useSkill(record.id, SkillIconType.Combined, null);
                return;
            }
        }
    }

    private static bool IsFree(UnitLogic unit) => !unit.IsDead && unit is { isSeal: false, isSeaAttack: false };
}

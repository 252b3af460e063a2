namespace Yorunami.Client;

/// <summary>Chooses and fires union skills for a player who isn't there. Automatic mode itself fires none.</summary>
public static class UnionAutomat
{
    // How many union skills a team can take into a battle: two of its own, and one with a friend's unit.
    private const int Slots = 3;

    public static List<UnionSkillData> Choose(List<UserUnitData> units) =>
        [.. MasterDataManage.GetUnionSkillBreakDownList(units).DistinctBy(skill => skill.skillData?.mUnionSkillId).Take(Slots)];

    /// <summary>Taps the first union skill that the gauge can pay for and whose members can all act, if there is one.</summary>
    public static void Fire(BattleManage manager)
    {
        if (manager is not { gamePause: false, isCombination: false, FriendUnion: { } union }) return;

        // This method runs in every frame of a match, and a loop by position allocates nothing.
        for (var slot = 0; slot < union.unionSkillDatas.Count; slot++)
        {
            var skill = union.unionSkillDatas[slot];
            var record = skill?.skillData?.unitSkill;
            if (skill is null || record is null || record.costPoint > union.combinationSkillBar) continue;

            var members = union.GetUnitLogics(skill.GetUnitIds());
            if (!members.TrueForAll(IsFree)) continue;

            SkillManager.GetInstance().useSkill(record.id, SkillIconType.Combined, unit: null);
            return;
        }
    }

    // Stun, sleep and ice seal a unit too.
    private static bool IsFree(UnitLogic unit) => !unit.IsDead && !unit.isSeal;
}

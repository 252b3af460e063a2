namespace Yorunami.Client;

public static class CameraEffectManage
{
    private const int SameSide = 1;
    private const int OppositeSides = 2;
    private const int Debuff = 1;

    /// <summary>Draws one of the camera movements that fit the action, and stores it in the action.</summary>
    public static void GetCameraEffect(BattleItem item)
    {
        var settings = GlobalManager.GetInstance();
        if (!settings.isCameraEffectOpen || !settings.isCameraEffectOpenDebug
            || item.attacker is CombinationHeroLogic || item.defenders.Count == 0)
        {
            return;
        }

        // These draws can't make the clients of a live match differ, because live matches have no camera movements.
        var random = GameRandom.GetBattleCalculateRandom();
        var drawn = new List<MCameraEffect>();
        foreach (var effect in MasterDataManage.All<MCameraEffect>().Where(effect => Fits(effect, item)))
        {
            var isDrawn = effect.rate >= random.Next(0, 100);
            if (isDrawn) drawn.Add(effect);
        }

        if (drawn.Count > 0) item.cameraEffect = new CameraEffect(drawn[random.Next(0, drawn.Count)].GetMCameraEffectKind()!);
    }

    private static bool Fits(MCameraEffect effect, BattleItem item) =>
        FitsSides(effect.GetMCameraEffectKind(), item) && effect.conditionIds.All(id => Holds(id, item));

    private static bool FitsSides(MCameraEffectKind? kind, BattleItem item) => kind?.targeType switch
    {
        null => false,
        SameSide => item.attacker.IsFriendSide == item.defenders[0].IsFriendSide,
        OppositeSides => item.attacker.IsFriendSide != item.defenders[0].IsFriendSide,
        _ => true,
    };

    private static bool Holds(int conditionId, BattleItem item)
    {
        if (MasterDataManage.GetMasterData<MCameraEffectConditions>(conditionId) is not { } condition) return false;
        var skill = item.attackerUseSkill.skillData.mSkillData;
        var number = int.TryParse(condition.conditionValue, out var parsed) ? parsed : 0;
        return condition.conditionType switch
        {
            ECameraEffectConditonType.SKILL_TYPE => (int)skill.skillType == number,
            ECameraEffectConditonType.BUFFER => skill.GetMAttachBuff().Any(buff => buff.isDebuff == (number == Debuff)),
            ECameraEffectConditonType.ATTACK_RANGE => skill.skillRange == number,

            // The number is that of any BattleResultItemType, not only of CRIT.
            ECameraEffectConditonType.CRIT => ResultsOf(item).Any(entry => (int)entry.Result.battleResultItemType == number),

            // A break leaves a defender with few HP.
            ECameraEffectConditonType.BREAK => item.defenders.Any(unit => unit.hpProportion <= LimitOf(condition, unit)),
            ECameraEffectConditonType.HP_RESTORE =>
                HpResultsOf(item).Any(entry => entry.Unit.PercentOfMaxHp(entry.Result.value) >= LimitOf(condition, entry.Unit)),
            ECameraEffectConditonType.RESCUE =>
                HpResultsOf(item).Any(entry => IsRescue(entry.Result, entry.Unit, LimitOf(condition, entry.Unit))),

            // Only blows and healings have a result by now. Buffs are laid later.
            ECameraEffectConditonType.ATTACK_TYPE => skill.movementType == number && ResultsOf(item).Any(),
            _ => false,
        };
    }

    // If the table gives a range, each unit has a fixed limit within it.
    private static float LimitOf(MCameraEffectConditions condition, UnitLogic unit) => condition.GetConditionValue(unit.unitId);

    private static bool IsRescue(BattleResultItem change, UnitLogic unit, float limit) =>
        change.value > 0 && unit.PercentOfMaxHp(change.OldValue) <= limit;

    private static IEnumerable<(UnitLogic Unit, BattleResultItem Result)> HpResultsOf(BattleItem item) =>
        ResultsOf(item).Where(entry => entry.Result.battleResultItemType == BattleResultItemType.HP);

    private static IEnumerable<(UnitLogic Unit, BattleResultItem Result)> ResultsOf(BattleItem item) =>
        from unit in item.defenders
        from result in item.GetBattleResultItems(unit) ?? []
        select (unit, result);
}

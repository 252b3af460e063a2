namespace Yorunami.Client;

/// <summary>Chooses the camera movement for an action, by the conditions in the camera tables.</summary>
public static class CameraEffectManage
{
    private const int SameSide = 1;
    private const int OppositeSides = 2;

    /// <summary>Draws one of the camera movements that fit the action, and stores it in the action.</summary>
    public static void GetCameraEffect(BattleItem item)
    {
        var settings = GlobalManager.GetInstance();
        if (!settings.isCameraEffectOpen || !settings.isCameraEffectOpenDebug
            || item.attacker is CombinationHeroLogic || item.defenders.Count == 0)
        {
            return;
        }

        var random = GameRandom.GetBattleCalculateRandom();
        var drawn = MasterDataManage.All<MCameraEffect>()
            .Where(effect => FitsSides(effect.GetMCameraEffectKind(), item) && effect.conditionIds.All(id => Holds(id, item)))
            .Where(effect => effect.rate >= random.Next(0, 100))
            .ToList();
        if (drawn.Count > 0) item.cameraEffect = new CameraEffect(drawn[random.Next(0, drawn.Count)].GetMCameraEffectKind()!);
    }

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

        // The table may have a range instead of a number. Then the limit is a random number from the range. The unit's id is its
        // seed, so that the limit of a unit is always the same.
        float Limit(UnitLogic unit) => condition.GetConditionValue(unit.unitId);

        bool AnyResult(Func<UnitLogic, BattleResultItem, bool> test) =>
            item.defenders.Any(unit => item.GetBattleResultItems(unit)?.Any(result => test(unit, result)) == true);
        bool AnyHpResult(Func<UnitLogic, BattleResultItem, bool> test) =>
            AnyResult((unit, result) => result.battleResultItemType == BattleResultItemType.HP && test(unit, result));

        bool HasAnyResult() => AnyResult((_, _) => true);

        return condition.conditionType switch
        {
            ECameraEffectConditonType.SKILL_TYPE => (int)skill.skillType == number,

            // The number 1 asks for a debuff, any other for a helpful buff.
            ECameraEffectConditonType.BUFFER => skill.GetMAttachBuff().Any(buff => buff.isDebuff == (number == 1)),
            ECameraEffectConditonType.ATTACK_RANGE => skill.skillRange == number,

            // Despite its name, this is for any kind of result. The number is that of a BattleResultItemType.
            ECameraEffectConditonType.CRIT => AnyResult((_, result) => (int)result.battleResultItemType == number),
            ECameraEffectConditonType.BREAK => item.defenders.Any(unit => unit.hpProportion <= Limit(unit)),
            ECameraEffectConditonType.HP_RESTORE => AnyHpResult((unit, hp) => unit.ShareOfMaxHp(hp.value) >= Limit(unit)),
            ECameraEffectConditonType.RESCUE =>
                AnyHpResult((unit, hp) => hp.value > 0 && unit.ShareOfMaxHp(hp.OldValue) <= Limit(unit)),

            // A skill that only lays buffs never fits here: its buffs are laid later, so it has no result yet.
            ECameraEffectConditonType.ATTACK_TYPE => skill.movementType == number && HasAnyResult(),

            // The tables also have conditions about union skills. But a union skill has a cut-in instead of a camera movement.
            _ => false,
        };
    }
}

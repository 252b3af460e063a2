using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>An action of a match: the player's own, or one that another client's command describes.</summary>
public sealed class PVPBattleItem(int seed) : BattleItem(seed)
{
    public PVPData pvpData { get; } = new();

    /// <summary>It came as a command.</summary>
    public bool IsReceived { get; private set; }

    /// <exception cref="FormatException">The command can't be read, or describes no action of this battle.</exception>
    public void DecodePVPData(JsonObject value, BattleContext battleContext)
    {
        pvpData.Decode(value);
        randomSeed = pvpData.randomSeed;
        IsReceived = true;
        Resolve(battleContext);
    }

    /// <summary>Finds the command's attacker, skill and defenders in the battle as it stands now.</summary>
    public void Resolve(BattleContext battleContext)
    {
        var sendersUnits = battleContext.enemyTroops.Concat(battleContext.frendTroops)
            .Where(unit => unit.unitData.playerId == pvpData.playerId)
            .ToList();
        if (pvpData.attackers is [var unitId] && sendersUnits.FindLast(unit => unit.unitId == unitId) is { } unit)
        {
            ResolveSkill(unit);
        }
        else
        {
            ResolveUnionSkill(isOpponent: sendersUnits is [.., { IsFriendSide: false }]);
        }

        defenders =
        [
            .. BattleLogic.GetTargets(attacker, attackerUseSkill, isAll: true)
                .SelectMany(candidate => pvpData.defenders.Where(id => id == candidate.unitId).Select(_ => candidate)),
        ];
    }

    private void ResolveSkill(UnitLogic unit)
    {
        attacker = unit;
        attackerUseSkill = unit.GetSkill(unit.UnitSkillList().FindIndex(skill => skill.mSkillData.id == pvpData.skill))
            ?? attackerUseSkill
            ?? throw new FormatException($"{unit} has no skill {pvpData.skill}.");
    }

    private void ResolveUnionSkill(bool isOpponent)
    {
        var manager = BattleManage.Running;
        if ((isOpponent ? manager.enemyTroops : manager.friendTroops).GetCombinationHeroLogic() is not { } union
            || MasterDataManage.GetMasterData<MUnionSkill>(pvpData.skill) is null)
        {
            throw new FormatException($"Nobody here can use skill {pvpData.skill}.");
        }

        attacker = union;
        attackerUseSkill = union.InitPvpSkill(pvpData.attackers, pvpData.skill);
    }
}

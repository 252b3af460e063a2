using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>An action of a live match: the player's own, or one that came as a command from another client.</summary>
public sealed class PVPBattleItem(int seed) : BattleItem(seed)
{
    public PVPData pvpData { get; } = new();

    public bool IsReceived { get; private set; }

    /// <summary>Whether the other clients got a command for this action, although it couldn't run.</summary>
    public bool WasSentInVain { get; set; }

    /// <exception cref="FormatException">The command can't be read, or doesn't fit this battle.</exception>
    public void DecodePVPData(JsonObject value, BattleContext battleContext)
    {
        pvpData.Decode(value);
        randomSeed = pvpData.randomSeed;
        IsReceived = true;
        Resolve(battleContext);
    }

    /// <summary>Finds the units and the skill that the command names, as they are in the battle now.</summary>
    public void Resolve(BattleContext battleContext)
    {
        var sendersUnits = battleContext.enemyTroops.Concat(battleContext.frendTroops)
            .Where(unit => unit.unitData.playerId == pvpData.playerId)
            .ToList();

        // If the command names a single unit of the sender, that unit acts alone. Any other command is for a union skill.
        var single = pvpData.attackers is [var unitId] ? sendersUnits.Find(unit => unit.unitId == unitId) : null;
        if (single is not null) ResolveSkill(single);
        else ResolveUnionSkill(isOpponent: sendersUnits.Exists(unit => !unit.IsFriendSide));

        defenders = BattleLogic.GetTargets(attacker, attackerUseSkill, isAll: true)
            .FindAll(candidate => pvpData.defenders.Contains(candidate.unitId));
    }

    private void ResolveSkill(UnitLogic unit)
    {
        attacker = unit;

        var position = unit.UnitSkillList().FindIndex(data => data.mSkillData.id == pvpData.skill);
        var skill = unit.GetSkill(position);

        // A command is resolved when it comes, and again when it runs. If the unit has lost the skill meanwhile, the command
        // keeps it.
        attackerUseSkill = skill ?? attackerUseSkill ?? throw new FormatException($"{unit} has no skill {pvpData.skill}.");
    }

    private void ResolveUnionSkill(bool isOpponent)
    {
        var manager = BattleManage.Running;
        var side = isOpponent ? manager.enemyTroops : manager.friendTroops;
        var union = side.GetCombinationHeroLogic();
        if (union is null || MasterDataManage.GetMasterData<MUnionSkill>(pvpData.skill) is null)
            throw new FormatException($"Nobody here can use skill {pvpData.skill}.");

        attacker = union;
        attackerUseSkill = union.InitPvpSkill(pvpData.attackers, pvpData.skill);
    }
}

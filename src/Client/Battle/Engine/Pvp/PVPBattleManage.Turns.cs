using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

// Own actions wait for a turn from the server and are then sent as commands; the others' commands run ahead of them.
public sealed partial class PVPBattleManage
{
    private readonly List<BattleItem> waitBattleItemQueue = [];
    private BattleItem? sentInVain;
    private int lastSeed;

    public override bool HasActionWaiting(UnitLogic unit) =>
        Holds(waitBattleItemQueue, unit) || Holds(battleItemQueue.FindAll(item => !IsReceived(item)), unit);

    public override void AttackLineUp(BattleItem battleItem, bool isForce)
    {
        waitBattleItemQueue.Add(battleItem);
        channel.RequestTurn(Self);
    }

    /// <summary>Not even a union skill runs without a turn.</summary>
    public override void InsertLineUp(BattleItem battleItem) => AttackLineUp(battleItem, isForce: false);

    /// <summary>Two actions may share a seed, and what was drawn between them differs from client to client.</summary>
    public override void SeedRandom(BattleItem battleItem) =>
        GameRandom.RestartBattleCalculateRandom(lastSeed = battleItem.randomSeed);

    /// <summary>Between actions each client goes through the units in another order, so buffs can't share a generator.</summary>
    public override SeededRandom RollsOutsideActions(BuffLogic buff) =>
        GameRandom.GetFixedRandom(unchecked(lastSeed + buff.mHeroLogic.unitId + buff.mAttachBuff.id));

    protected override BattleItem CreateBattleItem() => new PVPBattleItem(SeedFromClock());

    // Everything that an action is computed from is read now, when all clients have seen the same actions before it.
    protected override BattleItem? CheckBattleItemStatus(BattleItem battleItem) =>
        battleItem is PVPBattleItem { IsReceived: true } command ? CheckCommand(command) : CheckOwnAction(battleItem);

    protected override void ExecuteAttack(BattleItem battleItem)
    {
        // A command tells neither the order of its defenders nor the selected one, yet rolls and child skills go by them.
        var skill = battleItem.attackerUseSkill;
        var candidates = BattleLogic.GetTargets(battleItem.attacker, skill, isAll: true);
        battleItem.defenders = candidates.FindAll(battleItem.defenders.Contains);
        battleItem.DropDeadDefenders();
        skill.AddSelectedTarget(battleItem.defenders.FirstOrDefault());

        base.ExecuteAttack(battleItem);
        if (!IsReceived(battleItem))
        {
            SendBatte(PVPData.Of(battleItem));
        }
        else if (battleItem.attacker is not CombinationHeroLogic)
        {
            Queue?.SetUnitStatusWait(battleItem.attacker);
        }
    }

    protected override void BattleQueueContinue(BattleItem battleItem)
    {
        if (!IsReceived(battleItem) && battleItem != sentInVain)
        {
            base.BattleQueueContinue(battleItem);
            channel.DropTurn(Self);
        }
    }

    private static bool IsReceived(BattleItem item) => item is PVPBattleItem { IsReceived: true };

    // Its sender has aimed it. A seal or a taunt is counted here as it was there.
    private PVPBattleItem? CheckCommand(PVPBattleItem command)
    {
        buffClock.CatchUpWith(command);
        command.Resolve(battleContext);
        return MayAct(command) && BattleQueueManage.CheckControlBuff(command.attacker) != ControlVerdict.Blocked ? command : null;
    }

    private BattleItem? CheckOwnAction(BattleItem action)
    {
        // Asked before the clock catches up as well: an action that is dropped tells the others of no step.
        if (!MayStart(action))
        {
            return null;
        }

        buffClock.CatchUp();
        // Its unit fell or fainted in the steps just taken. The others drop such a command too, but it takes them to this step.
        if (action.attacker is not CombinationHeroLogic && (action.attacker.IsDead || action.attacker.IsKnockedOut))
        {
            buffClock.Stamp(action);
            SendBatte(PVPData.Of(action));
            sentInVain = action;
        }

        if (!MayStart(action) || base.CheckBattleItemStatus(action) is not { } aimed)
        {
            return null;
        }

        buffClock.Stamp(aimed);
        return aimed;
    }

    private bool MayStart(BattleItem action)
    {
        // The partner's union skill may have used the combination unit meanwhile, or the player has taken the choice back.
        if (action.attacker is CombinationHeroLogic union)
        {
            union.SelectSkill(isCombination ? action.attackerUseSkill.skillData.mSkillData.id : -1);
        }

        return !buffClock.IsTooLateToAct && Queue is { IsASideDefeated: false } && MayAct(action);
    }

    private void SendBatte(PVPData pVPData)
    {
        var command = pVPData.ToString();
        Log.Warning(command);
        outbox.Send(command);
    }

    private void NextActionQueue(EngineEvent e)
    {
        if (waitBattleItemQueue is [var oldest, ..])
        {
            waitBattleItemQueue.RemoveAt(0);
            battleItemQueue.Add(oldest);
        }
    }

    private void AcceptBattleCommand(EngineEvent e)
    {
        var text = (e.eventParams as MessageEntity)?.ReceiveMessage ?? "";
        try
        {
            var command = new PVPBattleItem(0);
            command.DecodePVPData(PVPData.ObjectOf(JsonNode.Parse(text)), battleContext);
            battleItemQueue.Insert(battleItemQueue.FindLastIndex(IsReceived) + 1, command);
        }
        catch (Exception failure) when (failure is JsonException or FormatException or OverflowException or KeyNotFoundException)
        {
            Log.Err("Unreadable battle command", failure.Message, text);
        }
    }
}

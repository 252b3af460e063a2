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
        // A command doesn't tell the selected defender, yet child skills go by it.
        battleItem.attackerUseSkill.AddSelectedTarget(battleItem.defenders.FirstOrDefault());
        base.ExecuteAttack(battleItem);
        if (!IsReceived(battleItem)) SendBatte(PVPData.Of(battleItem));
        else if (battleItem.attacker is not CombinationHeroLogic) Queue?.SetUnitStatusWait(battleItem.attacker);
    }

    protected override void BattleQueueContinue(BattleItem battleItem)
    {
        if (IsReceived(battleItem)) return;
        base.BattleQueueContinue(battleItem);
        if (battleItem != sentInVain) channel.DropTurn(Self);
    }

    private static bool IsReceived(BattleItem item) => item is PVPBattleItem { IsReceived: true };

    // Its sender has aimed it. A seal or a taunt is counted here as it was there.
    private BattleItem? CheckCommand(PVPBattleItem command)
    {
        buffClock.CatchUpWith(command);
        command.Resolve(battleContext);
        return MayAct(command) && BattleQueueManage.CheckControlBuff(command.attacker) != ControlVerdict.Blocked
            ? WithTargets(command)
            : null;
    }

    // A command doesn't tell the order of its defenders, yet rolls go by it. Without any it only tells its step.
    private static BattleItem? WithTargets(BattleItem item)
    {
        var candidates = BattleLogic.GetTargets(item.attacker, item.attackerUseSkill, isAll: true);
        item.defenders = candidates.FindAll(item.defenders.Contains);
        item.DropDeadDefenders();
        return item.defenders.Count > 0 ? item : null;
    }

    private BattleItem? CheckOwnAction(BattleItem action)
    {
        // Asked before the clock catches up as well: an action that is dropped tells the others of no step.
        if (!MayStart(action)) return null;
        buffClock.CatchUp();
        buffClock.Stamp(action);
        var step = PVPData.Of(action);
        if (MayStart(action) && base.CheckBattleItemStatus(action) is { } item && WithTargets(item) is { } aimed)
        {
            buffClock.Stamp(aimed);
            return aimed;
        }

        // In the steps just taken its unit fell or fainted, or nobody is left to aim at. The others have to take them, too.
        step.defenders.Clear();
        SendBatte(step);
        sentInVain = action;
        return null;
    }

    private bool MayStart(BattleItem action)
    {
        // The partner's union skill may have used the combination unit meanwhile, or the player has taken the choice back.
        if (action.attacker is CombinationHeroLogic union)
            union.SelectSkill(isCombination ? action.attackerUseSkill.skillData.mSkillData.id : -1);

        return !buffClock.IsTooLateToAct && Queue is { IsASideDefeated: false } && MayAct(action);
    }

    private void SendBatte(PVPData pVPData)
    {
        var command = pVPData.ToString();
        Log.Warning(command);
        channel.SendCommand(Self, command);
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

using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

// The order of the actions in a live match. An action of the player waits until the server grants it a turn, and is sent to the
// other clients as a command when it runs. The commands of others run before the player's own actions.
public sealed partial class PVPBattleManage
{
    /// <summary>The player's actions that wait for a turn from the server.</summary>
    private readonly List<BattleItem> waitBattleItemQueue = [];

    /// <summary>The last action of the player that was sent to the others, but then couldn't run.</summary>
    private BattleItem? sentInVain;

    /// <summary>The seed of the last action.</summary>
    private int lastSeed;

    public override bool HasActionWaiting(UnitLogic unit) =>
        Holds(waitBattleItemQueue, unit) || Holds(battleItemQueue.FindAll(item => !IsReceived(item)), unit);

    public override void AttackLineUp(BattleItem battleItem, bool isForce)
    {
        waitBattleItemQueue.Add(battleItem);
        channel.RequestTurn(Self);
    }

    /// <summary>Adds an action to those that wait. Even a union skill has to wait for a turn from the server.</summary>
    public override void InsertLineUp(BattleItem battleItem) => AttackLineUp(battleItem, isForce: false);

    /// <summary>
    /// Starts the battle's random generator anew, even if the seed is the same as the last action's: between the two actions the
    /// clients may have drawn different numbers.
    /// </summary>
    public override void SeedRandom(BattleItem battleItem)
    {
        lastSeed = battleItem.randomSeed;
        GameRandom.RestartBattleCalculateRandom(lastSeed);
    }

    /// <summary>
    /// A random generator for this buff alone. The buffs can't share one, since each client goes through the units in another
    /// order.
    /// </summary>
    public override SeededRandom RollsOutsideActions(BuffLogic buff) =>
        GameRandom.GetFixedRandom(unchecked(lastSeed + buff.mHeroLogic.unitId + buff.mAttachBuff.id));

    protected override BattleItem CreateBattleItem() => new PVPBattleItem(SeedFromClock());

    // At this moment the battle is in the same state on all clients. So only now may anything be read that decides an action.
    protected override BattleItem? CheckBattleItemStatus(BattleItem battleItem) =>
        battleItem is PVPBattleItem { IsReceived: true } command ? CheckCommand(command) : CheckOwnAction(battleItem);

    protected override void ExecuteAttack(BattleItem battleItem)
    {
        // The skill may trigger others, which go to the selected target. A command doesn't say which target was selected, so all
        // clients take the first.
        battleItem.attackerUseSkill.AddSelectedTarget(battleItem.defenders.FirstOrDefault());
        base.ExecuteAttack(battleItem);
        if (!IsReceived(battleItem))
        {
            SendBatte(PVPData.Of(battleItem));
        }
        else if (battleItem.attacker is not CombinationHeroLogic)
        {
            // Here the unit has waited with full energy for its player's command. Now its energy fills anew.
            Queue?.SetUnitStatusWait(battleItem.attacker);
        }
    }

    protected override void BattleQueueContinue(BattleItem battleItem)
    {
        if (IsReceived(battleItem)) return;
        base.BattleQueueContinue(battleItem);

        // The server ends the turn when it gets a command. If none was sent for this action, the turn has to be given back.
        var wasCommandSent = battleItem == sentInVain;
        if (!wasCommandSent) channel.DropTurn(Self);
    }

    private static bool IsReceived(BattleItem item) => item is PVPBattleItem { IsReceived: true };

    // The action that another client's command describes, or null if it can't run. Its sender has chosen skill and targets, so
    // seals and taunts don't change it any more. But they count a turn here, as they did on the sender's client.
    private BattleItem? CheckCommand(PVPBattleItem command)
    {
        buffClock.CatchUpWith(command);
        command.Resolve(battleContext);
        if (!PrepareToAct(command)) return null;

        var verdict = BattleQueueManage.CheckControlBuff(command.attacker);
        return verdict == ControlVerdict.Blocked ? null : WithTargets(command);
    }

    // Sorts the targets, so that all clients roll for them in the same order. A command without targets does nothing here: it
    // was sent only for its step.
    private static BattleItem? WithTargets(BattleItem item)
    {
        var candidates = BattleLogic.GetTargets(item.attacker, item.attackerUseSkill, isAll: true);
        item.defenders = candidates.FindAll(item.defenders.Contains);
        item.DropDeadDefenders();
        return item.defenders.Count > 0 ? item : null;
    }

    private BattleItem? CheckOwnAction(BattleItem action)
    {
        if (!PrepareToStart(action)) return null;

        // Before the action runs, the buffs age up to the present step. That may kill or stun the unit, so it is checked again
        // below.
        buffClock.CatchUp();
        buffClock.Stamp(action);

        // Described now, because a union forgets its members if the next check gives up its skill.
        var command = PVPData.Of(action);
        var item = PrepareToStart(action) ? base.CheckBattleItemStatus(action) : null;
        var aimed = item is null ? null : WithTargets(item);
        if (aimed is not null)
        {
            buffClock.Stamp(aimed);
            return aimed;
        }

        // The action can't run after all. But the buffs have aged here, so the others get a command that lets theirs age as well.
        command.defenders.Clear();
        SendBatte(command);
        sentInVain = action;
        return null;
    }

    /// <summary>Returns whether an action of the player can still run. A union skill is selected anew for this.</summary>
    private bool PrepareToStart(BattleItem action)
    {
        // Meanwhile the partner may have used the same union unit for another skill, or the player has taken the choice back.
        if (action.attacker is CombinationHeroLogic union)
            union.SelectSkill(isCombination ? action.attackerUseSkill.skillData.mSkillData.id : UnitLogic.NoSkill);

        return !buffClock.IsTooLateToAct && Queue is { IsASideDefeated: false } && PrepareToAct(action);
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

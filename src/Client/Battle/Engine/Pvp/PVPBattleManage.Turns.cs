using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

// The order of the actions in a live match. An action of the player waits until the server grants it a turn, and is sent to the
// other clients as a command when it runs. The commands of others run before the player's own actions.
public sealed partial class PVPBattleManage
{
    private readonly List<BattleItem> waitBattleItemQueue = [];

    private int lastActionsSeed;

    public override bool HasActionWaiting(UnitLogic unit) =>
        HasActionOf(unit, waitBattleItemQueue) || HasActionOf(unit, battleItemQueue.FindAll(item => !IsReceived(item)));

    /// <summary>Even a union skill or a counter-attack has to wait for a turn from the server.</summary>
    public override void AttackLineUp(BattleItem battleItem, bool isForce)
    {
        waitBattleItemQueue.Add(battleItem);
        channel.RequestTurn(Self);
    }

    public override void InsertLineUp(BattleItem battleItem) => AttackLineUp(battleItem, isForce: false);

    /// <summary>
    /// Starts the battle's random generator anew, even if the seed is the same as the last action's: between the two actions the
    /// clients may have drawn different numbers.
    /// </summary>
    public override void SeedRandom(BattleItem battleItem)
    {
        lastActionsSeed = battleItem.randomSeed;
        GameRandom.RestartBattleCalculateRandom(lastActionsSeed);
    }

    /// <summary>
    /// A random generator for this buff alone. The buffs can't share a generator, because each client lets the buffs of its own
    /// side act first.
    /// </summary>
    public override SeededRandom RollsOutsideActions(BuffLogic buff) =>
        GameRandom.GetFixedRandom(unchecked(lastActionsSeed + buff.mHeroLogic.unitId + buff.mAttachBuff.id));

    protected override BattleItem CreateBattleItem() => new PVPBattleItem(SeedFromClock());

    // This is called when an action is about to run. Only then is the battle in the same state on all clients. So whatever
    // decides the action's outcome is read here, and not earlier.
    protected override BattleItem? CheckBattleItemStatus(BattleItem battleItem) =>
        battleItem is PVPBattleItem { IsReceived: true } command ? CheckCommand(command) : CheckOwnAction(battleItem);

    protected override void ExecuteAttack(BattleItem battleItem)
    {
        // Child skills can go to the selected target of their skill. A command doesn't say which target was selected, so all
        // clients take the first defender.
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

        // The server has granted the action a turn. A command ends the turn. If none was sent, the turn has to be given back.
        var wasCommandSent = battleItem is PVPBattleItem { WasSentInVain: true };
        if (!wasCommandSent) channel.DropTurn(Self);
    }

    private static bool IsReceived(BattleItem item) => item is PVPBattleItem { IsReceived: true };

    private BattleItem? CheckCommand(PVPBattleItem command)
    {
        buffClock.CatchUpWith(command);
        command.Resolve(battleContext);
        if (!PrepareToAct(command)) return null;

        // A seal or taunt doesn't stop the action: the sender's client has already chosen skill and target accordingly. But this
        // call also counts a turn of a new seal or taunt, as it did on the sender's client.
        var verdict = BattleQueueManage.CheckControlBuff(command.attacker);
        return verdict == ControlVerdict.Blocked ? null : WithTargets(command);
    }

    // Sorts the targets, so that all clients draw the random numbers for them in the same order. Returns null if no target is
    // left. Some commands are sent without targets, only to let the buffs age on the other clients.
    private static BattleItem? WithTargets(BattleItem item)
    {
        var candidates = BattleLogic.GetTargets(item.attacker, item.attackerUseSkill, isAll: true);
        item.defenders = candidates.FindAll(item.defenders.Contains);
        item.DropDeadDefenders();
        return item.defenders.Count > 0 ? item : null;
    }

    private BattleItem? CheckOwnAction(BattleItem action)
    {
        if (!TryPrepareOwnAction(action)) return null;

        // Before the action runs, the buffs age up to now. That may kill or stun the unit, so the action is prepared again below.
        buffClock.CatchUp();

        // The action's seed tells the other clients how far the buffs have aged.
        buffClock.Stamp(action);

        // If the action can't run after all, the other clients still get a command, to let the buffs age there too. It is made
        // before the next check: if a union skill fails there, the union unit forgets the members, whom the command has to name.
        var commandIfDropped = PVPData.Of(action);
        var item = TryPrepareOwnAction(action) ? base.CheckBattleItemStatus(action) : null;
        var aimed = item is null ? null : WithTargets(item);
        if (aimed is not null)
        {
            // The check may have replaced the action by a new one, whose seed doesn't tell yet how far the buffs have aged.
            buffClock.Stamp(aimed);
            return aimed;
        }

        commandIfDropped.defenders.Clear();
        SendBatte(commandIfDropped);
        if (action is PVPBattleItem own) own.WasSentInVain = true;
        return null;
    }

    private bool TryPrepareOwnAction(BattleItem action)
    {
        // The player and their partner share one unit for union skills. The partner may have used it for another skill meanwhile,
        // so the player's skill is selected again. If isCombination is false, the player has given up the skill.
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

    // Called when the server grants the player a turn.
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
            var command = new PVPBattleItem(seed: 0); // The command brings its own seed.
            command.DecodePVPData(PVPData.RequireObject(JsonNode.Parse(text)), battleContext);
            battleItemQueue.Insert(battleItemQueue.FindLastIndex(IsReceived) + 1, command);
        }
        catch (Exception failure) when (failure is JsonException or FormatException or OverflowException or KeyNotFoundException)
        {
            Log.Err("Unreadable battle command", failure.Message, text);
        }
    }
}

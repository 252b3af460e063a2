namespace Yorunami.Client;

// Manual mode. Each hero has a slot in which it waits when its energy is full. The player chooses a skill for one of them at a
// time: the offered hero.
public sealed partial class BattleQueueManage
{
    private const int NoSlot = -1;

    // The hero that waits in each slot for the player's choice, or null.
    private UnitLogic?[] readyQueue = [];

    // The slot of the offered hero, or NoSlot.
    private int unitIndex = NoSlot;

    // The hero that the player tapped before its energy was full, or null. Until its energy is full, no other hero is offered.
    private UnitLogic? clickUnitLogic;

    /// <summary>The hero for whom the player chooses a skill now, or null.</summary>
    public UnitLogic? GetContextHero() => unitIndex < 0 ? null : readyQueue[unitIndex];

    /// <summary>
    /// Removes the hero for whom the player has just chosen a skill from its slot, and returns the hero. If no hero can act, this
    /// returns null.
    /// </summary>
    public UnitLogic? LineUpBattle()
    {
        if (GetContextHero() is not { IsEnergyFull: true } hero) return null;
        DeleteContextHero();
        MoveToWaitQueue(hero);
        hero.LineUp();
        return hero;
    }

    /// <summary>
    /// Empties the slot of the hero for whom the player has chosen. The search for the next hero starts from there.
    /// </summary>
    public void DeleteContextHero()
    {
        if (unitIndex >= 0) readyQueue[unitIndex] = null;
    }

    /// <summary>
    /// Lets the player choose a skill for the next hero that waits and can act. After the last slot comes the first. If no hero
    /// is offered now, this does nothing.
    /// </summary>
    public void GetNextHero()
    {
        if (unitIndex >= 0) MoveOfferOn();
    }

    /// <summary>
    /// Lets the player choose a skill for the hero that they have tapped. If the hero's energy isn't full yet, the player can
    /// choose as soon as it is.
    /// </summary>
    public void SetClickHero(UnitLogic? unit)
    {
        if (unit is not null && readyQueue.Contains(unit))
        {
            var missesTurn = CheckStun(unit);
            if (!missesTurn)
            {
                unitIndex = unit.index;
                clickUnitLogic = null;
                return;
            }
        }

        unitIndex = NoSlot;
        clickUnitLogic = unit;
    }

    /// <summary>
    /// Ends manual mode: the waiting heroes act next, without what the player has chosen for them.
    /// </summary>
    public void ClearReadyQueue()
    {
        foreach (var hero in readyQueue.OfType<UnitLogic>())
        {
            attackQueue.Insert(0, hero);
            hero.SelectSkill(UnitLogic.NoSkill);
        }

        Array.Clear(readyQueue);
        unitIndex = NoSlot;
        clickUnitLogic = null;
    }

    // Puts a hero whose energy is full into its slot.
    private void ManualMode(UnitLogic unit)
    {
        attackQueue.Remove(unit);
        readyQueue[unit.index] = unit;

        // A slot can stay the offered one after its hero has left it.
        var isSlotOffered = unitIndex == unit.index;
        var wasTapped = clickUnitLogic == unit;
        if (isSlotOffered || wasTapped)
        {
            SetClickHero(unit);
            SkillManager.GetInstance().RefreshSkillEnergy(full: true);
        }
        else
        {
            OfferReadyHero();
        }
    }

    private void UpdateReadySlots()
    {
        foreach (var hero in readyQueue)
        {
            if (hero is null) continue;
            if (hero.IsDead) LeaveReadySlot(hero);
            else CheckReadyQueueStun(hero); // Empties the slot only if the hero has lost its energy or its turn.
        }

        if (clickUnitLogic is { IsDead: true } || readyQueue.Contains(clickUnitLogic)) clickUnitLogic = null;
        OfferReadyHero();
        Manager.DropLostChoice();
    }

    private void OfferReadyHero()
    {
        // A frozen or sleeping hero can't act, so another one is offered in its place.
        var hasOffer = GetContextHero() is { status: not UnitLogicActionStatus.BeingControlled };
        if (hasOffer || clickUnitLogic is not null) return;

        MoveOfferOn();
        if (unitIndex >= 0) Manager.ShowAttaker();
    }

    // Offers the next hero that can act. On the way there, a stunned hero loses its turn and leaves its slot, while a frozen or
    // sleeping one keeps both.
    private void MoveOfferOn()
    {
        for (var step = 1; step <= readyQueue.Length; step++)
        {
            var slot = (unitIndex + step) % readyQueue.Length;
            if (readyQueue[slot] is not { } hero) continue;

            var missesTurn = CheckStun(hero);
            if (!missesTurn)
            {
                unitIndex = slot;
                return;
            }
        }

        unitIndex = NoSlot;
    }

    private void LeaveReadySlot(UnitLogic unit)
    {
        var slot = Array.IndexOf(readyQueue, unit);
        if (slot >= 0) readyQueue[slot] = null;
    }
}

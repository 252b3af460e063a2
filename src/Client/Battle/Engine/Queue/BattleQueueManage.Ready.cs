namespace Yorunami.Client;

// Manual mode: heroes whose energy is full wait in their slots, and one of them is offered to the player.
public sealed partial class BattleQueueManage
{
    private const int NoSlot = -1;

    private UnitLogic?[] readyQueue = [];
    private int unitIndex = NoSlot;

    // The hero that the player tapped before it was ready; nobody else is offered meanwhile.
    private UnitLogic? clickUnitLogic;

    /// <summary>The hero that is offered to the player.</summary>
    public UnitLogic? GetContextHero() => unitIndex < 0 ? null : readyQueue[unitIndex];

    /// <summary>The player has chosen for the offered hero: it leaves its slot.</summary>
    public UnitLogic? LineUpBattle()
    {
        if (GetContextHero() is not { IsEnergyFull: true } hero) return null;
        DeleteContextHero();
        MoveToWaitQueue(hero, UnitLogicActionStatus.LineUpAttack);
        return hero;
    }

    /// <summary>Empties the offered hero's slot. The next offer goes on from there.</summary>
    public void DeleteContextHero()
    {
        if (unitIndex >= 0) readyQueue[unitIndex] = null;
    }

    /// <summary>Offers the next hero that is ready and able, going round the slots.</summary>
    public void GetNextHero()
    {
        if (unitIndex >= 0) unitIndex = NextAbleSlot();
    }

    public void SetClickHero(UnitLogic? unit)
    {
        var isReady = unit is not null && readyQueue.Contains(unit) && !CheckStun(unit);
        unitIndex = isReady ? unit!.index : NoSlot;
        clickUnitLogic = isReady ? null : unit;
    }

    /// <summary>Manual mode is left: the ready heroes go to the front of the attack queue without their choices.</summary>
    public void ClearReadyQueue()
    {
        foreach (var hero in readyQueue.OfType<UnitLogic>())
        {
            attackQueue.Insert(0, hero);
            hero.SelectSkill(-1);
        }

        Array.Clear(readyQueue);
        unitIndex = NoSlot;
        clickUnitLogic = null;
    }

    private void ManualMode(UnitLogic unit)
    {
        attackQueue.Remove(unit);
        readyQueue[unit.index] = unit;
        if (GetContextHero() == unit || clickUnitLogic == unit)
        {
            SetClickHero(unit);
            SkillManager.GetInstance().RefreshSkillEnergy(true);
        }
        else
        {
            OfferReadyHero();
        }
    }

    private void CheckReadySlots()
    {
        foreach (var hero in readyQueue)
        {
            if (hero is not null && (hero.IsDead || CheckReadyQueueStun(hero))) LeaveReadySlot(hero);
        }

        if (clickUnitLogic is { IsDead: true } || readyQueue.Contains(clickUnitLogic) && clickUnitLogic is not null)
            clickUnitLogic = null;
        OfferReadyHero();
        Manager.DropLostChoice();
    }

    // Whatever became of the hero that was offered, the player is never left without one while another is ready.
    private void OfferReadyHero()
    {
        if (GetContextHero() is { status: not UnitLogicActionStatus.BeingControlled } || clickUnitLogic is not null) return;
        unitIndex = NextAbleSlot();
        if (unitIndex >= 0) Manager.ShowAttaker();
    }

    private int NextAbleSlot()
    {
        for (var step = 1; step <= readyQueue.Length; step++)
        {
            var slot = (unitIndex + step) % readyQueue.Length;
            if (readyQueue[slot] is { } hero && !CheckStun(hero)) return slot;
        }

        return NoSlot;
    }

    private void LeaveReadySlot(UnitLogic unit)
    {
        if (Array.IndexOf(readyQueue, unit) is >= 0 and var slot) readyQueue[slot] = null;
    }
}

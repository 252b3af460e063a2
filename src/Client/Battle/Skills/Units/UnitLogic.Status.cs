namespace Yorunami.Client;

// Each change of the unit's status has a method here. From one turn to the next, the status goes from Wait to Attack (it is the
// unit's turn), LineUpAttack (its action waits behind others), Stop (the action runs) and back to Wait.
public abstract partial class UnitLogic
{
    /// <summary>
    /// What the unit is doing. Without HP it is dead, whatever status was set. It stays dead when it is healed, until a
    /// resurrection.
    /// </summary>
    public virtual UnitLogicActionStatus status
    {
        get
        {
            // Stored, so that it still holds when the unit has HP again.
            if (hp < 1) field = UnitLogicActionStatus.Die;
            return field;
        }
        set
        {
            field = value;
            EngineEventManager.Post(EngineEventType.UnitLogicActionStatusChange, this);
        }
    }

    public bool IsDead => status is UnitLogicActionStatus.Die or UnitLogicActionStatus.WaitResurrection;

    public bool IsActing => status == UnitLogicActionStatus.Stop;

    /// <summary>Lets the unit gain energy, whatever it was doing. A dead unit that has HP again comes back to life.</summary>
    public void StartWaiting() => status = UnitLogicActionStatus.Wait;

    /// <summary>Lets the unit gain energy for its next turn. A dead, frozen or sleeping unit stays as it is.</summary>
    public void WaitForNextTurn()
    {
        if (!IsDead && status != UnitLogicActionStatus.BeingControlled) StartWaiting();
    }

    public void BeginTurn() => status = UnitLogicActionStatus.Attack;

    public void LineUp() => status = UnitLogicActionStatus.LineUpAttack;

    public void StartActing() => status = UnitLogicActionStatus.Stop;

    /// <summary>
    /// Freezes the unit or puts it to sleep, until <see cref="Release"/>. A dead unit stays dead. A stun doesn't hold the unit,
    /// but empties its energy bar.
    /// </summary>
    public void Hold()
    {
        if (!IsDead) status = UnitLogicActionStatus.BeingControlled;
    }

    public void Release()
    {
        if (status == UnitLogicActionStatus.BeingControlled) StartWaiting();
    }

    /// <summary>Lets the unit count as dead, even if it still has HP.</summary>
    public void Kill() => status = UnitLogicActionStatus.Die;

    public void AwaitResurrection() => status = UnitLogicActionStatus.WaitResurrection;
}

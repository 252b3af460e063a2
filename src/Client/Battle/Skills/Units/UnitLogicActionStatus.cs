namespace Yorunami.Client;

public enum UnitLogicActionStatus
{
    /// <summary>Filling energy; the only status in which it grows.</summary>
    Wait = 0,

    /// <summary>Its action waits in the manager's queue.</summary>
    LineUpAttack = 1,

    /// <summary>Its energy is full.</summary>
    Attack = 2,
    Defense = 3,
    Die = 4,

    /// <summary>Its action is being carried out.</summary>
    Stop = 5,
    WaitResurrection = 6,

    /// <summary>Frozen or asleep.</summary>
    BeingControlled = 7,
}

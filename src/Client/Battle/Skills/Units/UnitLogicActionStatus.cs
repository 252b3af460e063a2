namespace Yorunami.Client;

public enum UnitLogicActionStatus
{
    /// <summary>The unit's energy is filling. It grows in no other status.</summary>
    Wait = 0,

    /// <summary>The unit's action waits in line behind others.</summary>
    LineUpAttack = 1,

    /// <summary>The unit's energy is full.</summary>
    Attack = 2,
    Defense = 3,
    Die = 4,

    /// <summary>The unit's action is being carried out.</summary>
    Stop = 5,
    WaitResurrection = 6,

    /// <summary>The unit is frozen or asleep.</summary>
    BeingControlled = 7,
}

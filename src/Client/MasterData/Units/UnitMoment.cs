namespace Yorunami.Client;

/// <summary>When a unit has something to say.</summary>
public enum UnitMoment
{
    idle,
    morning,
    evening,

    /// <summary>After a battle that was won.</summary>
    won,

    /// <summary>While a raid boss can be fought.</summary>
    raid,

    /// <summary>After an evolution or an awakening.</summary>
    grown,
}

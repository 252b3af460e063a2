namespace Yorunami.Protocol;

/// <summary>A moment at which units have something to say. The tables have the same names.</summary>
public enum UnitMoment
{
    idle,
    morning,
    evening,
    won,

    /// <summary>While a raid boss can be fought.</summary>
    raid,

    /// <summary>After an evolution or an awakening.</summary>
    grown,
}

namespace Yorunami.Client;

/// <summary>The kinds of growth whose effect on the stats can be shown.</summary>
public enum UnitContrastType
{
    /// <summary>Awakening. The panel finds the awakened form itself.</summary>
    Awake,

    /// <summary>Enhancement. The screen gives the panel the unit at the level that it will reach.</summary>
    Compose,
}

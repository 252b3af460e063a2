namespace Yorunami.Client;

/// <summary>The kinds of growth whose effect on the stats can be shown.</summary>
public enum UnitContrastType
{
    /// <summary>Awakening. The panel with the stats finds out the awakened form itself.</summary>
    Awake,

    /// <summary>Enhancement. The screen gives the panel with the stats the unit at the level that it will reach.</summary>
    Compose,
}

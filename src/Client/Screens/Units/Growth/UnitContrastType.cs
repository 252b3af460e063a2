namespace Yorunami.Client;

public enum UnitContrastType
{
    /// <summary>The panel finds the awakened form itself.</summary>
    Awake,

    /// <summary>The caller hands over the unit at the level that it will reach.</summary>
    Compose,
}

namespace Yorunami.Client;

/// <summary>What a screen has taken a unit of its list for.</summary>
public enum UnitMark
{
    None,
    Chosen,

    /// <summary>The unit that is to grow.</summary>
    Main,

    /// <summary>One that will be used up for it.</summary>
    Material,
}

namespace Yorunami.Protocol;

/// <summary>When a shop row with a limit can be bought again.</summary>
public enum LimitKind
{
    None,

    /// <summary>Never.</summary>
    Total,

    /// <summary>When the day, week or month turns.</summary>
    Calendar,

    /// <summary>A fixed time after the last purchase.</summary>
    Rolling,
}

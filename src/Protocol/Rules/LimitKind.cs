namespace Yorunami.Protocol;

/// <summary>When the purchases of a limited row are forgotten.</summary>
public enum LimitKind
{
    None,

    /// <summary>Never.</summary>
    Total,

    /// <summary>When the day, week or month turns.</summary>
    Calendar,

    /// <summary>A fixed time after the last one.</summary>
    Rolling,
}

namespace Yorunami.Protocol;

/// <summary>When a shop row with a limit can be bought again.</summary>
public enum LimitKind
{
    None,

    /// <summary>Once the limit is reached, the row can never be bought again.</summary>
    Total,

    /// <summary>The row can be bought again when the next day, week or month of the calendar begins.</summary>
    Calendar,

    /// <summary>The row can be bought again some days after the last purchase.</summary>
    Rolling,
}

namespace Yorunami.Server;

/// <summary>One participant's part of a match's result.</summary>
internal sealed class ResultLine(PvpMatch match, Participant participant)
{
    public PvpMatch Match => match;

    public Participant Participant => participant;

    /// <summary>How their client says that it has ended; none before its report.</summary>
    public Standing? Claim { get; set; }

    /// <summary>Until when their report is waited for; none before anybody has to wait for it.</summary>
    public long? ReportDue { get; set; }

    /// <summary>None until it is booked.</summary>
    public Award? Award { get; set; }

    public bool IsContradicted => participant.Progress != Progress.Left
        && match.Outcome is { } outcome && Claim is { } claim && claim != outcome.For(participant.Side);

    /// <summary>None while nobody knows.</summary>
    public Standing? Standing => match.Outcome switch
    {
        _ when participant.Progress == Progress.Left => Server.Standing.Left,
        null => null,
        var outcome => IsContradicted ? Server.Standing.Drawn : outcome.For(participant.Side),
    };
}

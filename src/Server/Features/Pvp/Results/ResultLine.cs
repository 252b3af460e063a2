namespace Yorunami.Server;

/// <summary>One participant's part of a match's result.</summary>
internal sealed class ResultLine(PvpMatch match, Participant participant)
{
    public PvpMatch Match => match;

    public Participant Participant => participant;

    /// <summary>Whether their client says that it has won; none before its report.</summary>
    public bool? Claim { get; set; }

    /// <summary>Until when their report is waited for; none before anybody has to wait for it.</summary>
    public long? ReportDue { get; set; }

    /// <summary>None until it is booked.</summary>
    public Award? Award { get; set; }

    public bool IsContradicted =>
        participant.Progress != Progress.Left && match.Outcome is { } outcome && Claim == (outcome.Winner != participant.Side);

    /// <summary>None while nobody knows.</summary>
    public Standing? Standing => match.Outcome switch
    {
        _ when participant.Progress == Progress.Left => Server.Standing.Left,
        null => null,
        { Winner: var winner } when winner is null || IsContradicted => Server.Standing.Drawn,
        { Winner: var winner } => winner == participant.Side ? Server.Standing.Won : Server.Standing.Lost,
    };
}

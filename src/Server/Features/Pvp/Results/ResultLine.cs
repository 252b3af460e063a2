namespace Yorunami.Server;

/// <summary>The result of a match for one of its participants.</summary>
internal sealed class ResultLine(PvpMatch match, Participant participant)
{
    public PvpMatch Match => match;

    public Participant Participant => participant;

    /// <summary>How the participant's client says that the match has ended, or null before its report.</summary>
    public Standing? Claim { get; set; }

    /// <summary>Until when the participant's report is waited for, or null as long as they take part.</summary>
    public long? ReportDue { get; set; }

    /// <summary>What the participant has got, or null until their result is recorded.</summary>
    public Award? Award { get; set; }

    public bool IsContradicted
    {
        get
        {
            if (participant.Progress == Progress.Left || match.Outcome is null || Claim is null) return false;

            return Claim != match.Outcome.For(participant.Side);
        }
    }

    /// <summary>How the match has ended for the participant, or null while that isn't known.</summary>
    public Standing? Standing
    {
        get
        {
            if (participant.Progress == Progress.Left) return Server.Standing.Left;
            if (match.Outcome is null) return null;

            return IsContradicted ? Server.Standing.Drawn : match.Outcome.For(participant.Side);
        }
    }
}

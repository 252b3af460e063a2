namespace Yorunami.Server;

/// <summary>The result of a match for one of its participants.</summary>
internal sealed class ResultLine(PvpMatch match, Participant participant)
{
    public PvpMatch Match => match;

    public Participant Participant => participant;

    /// <summary>How the participant's client says that the match has ended, or null before its report.</summary>
    public MatchResult? Claim { get; set; }

    /// <summary>Until when the participant's report is waited for, or null as long as they take part.</summary>
    public long? ReportDue { get; set; }

    /// <summary>The result as it was recorded, with what it has brought, or null before that.</summary>
    public Award? Recorded { get; set; }

    public bool IsContradicted
    {
        get
        {
            if (participant.Progress == Progress.Left || match.Outcome is null || Claim is null) return false;

            return Claim != match.Outcome.ResultOf(participant.Side);
        }
    }

    /// <summary>How the match has ended for the participant, or null while that isn't known.</summary>
    public MatchResult? Result
    {
        get
        {
            if (participant.Progress == Progress.Left) return MatchResult.Left;
            if (match.Outcome is null) return null;

            return IsContradicted ? MatchResult.Drawn : match.Outcome.ResultOf(participant.Side);
        }
    }
}

namespace Yorunami.Server;

/// <param name="Due">When a townsperson answers it; for everybody else, when it lapses.</param>
internal sealed record Invitation(Entrant Inviter, int InviteeId, long Due)
{
    /// <summary>The inviter's presence has said so: back in the lobby, they have given up waiting.</summary>
    public bool WasAwaited { get; set; }

    /// <summary>The invitee, who has invited the inviter at the same moment.</summary>
    public Entrant? AnsweredInKind { get; set; }

    public bool Concerns(int playerId) => playerId == Inviter.Id || playerId == InviteeId;
}

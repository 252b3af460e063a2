namespace Yorunami.Server;

/// <summary>An open invitation to fight side by side.</summary>
/// <param name="Due">When the invitation lapses or, if the invitee is a townsperson, when they answer it.</param>
internal sealed record Invitation(Entrant Inviter, int InviteeId, long Due)
{
    /// <summary>
    /// Whether the inviter's presence has shown that they wait for the answer. If it shows something else
    /// later, they have given up.
    /// </summary>
    public bool WasAwaited { get; set; }

    /// <summary>The invitee, if they have also invited the inviter, or null.</summary>
    public Entrant? InvitedBackBy { get; set; }

    public bool Concerns(int playerId) => playerId == Inviter.Id || playerId == InviteeId;
}

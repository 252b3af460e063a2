namespace Yorunami.Server;

/// <summary>
/// Keeps the invitations with which players ask somebody in the lobby to become their partner in a match. Both persons and
/// townspeople can invite and be invited.
/// </summary>
internal sealed class Invitations(
    Pairs pairs, Camps camps, Regulars regulars, Engagements engagements, TeamCheck check, MatchRemarks remarks, Town town,
    Presence presence, Sessions sessions, Pushes pushes, Transactions transactions, GameClock clock) : Feature, IEngagement
{
    private const int LifetimeMilliseconds = 30_000;
    private const int QuickestAnswerMilliseconds = 3_000, SlowestAnswerMilliseconds = 7_000;

    private const int ShortestMillisecondsUntilInvited = 45_000, LongestMillisecondsUntilInvited = 150_000;

    // A client asks for the lobby's lists every few seconds while the player sees the lobby. After a longer silence, the player
    // counts as having left the lobby.
    private const int LongestSilenceMilliseconds = 15_000;

    private const string OtherPlayerIsBusy = ApiInfoCode.CODE_551;

    private readonly List<Invitation> open = [];

    // For each person in the lobby: when their client last asked for the lobby's lists, and when a townsperson will invite them.
    private readonly Dictionary<int, (long LastSeen, long NextInvitation)> lingering = [];

    // A person whom a townsperson has invited is still free for an invitation from another person.
    public bool Holds(int playerId) => open.Exists(each =>
        each.Inviter.Id == playerId || (each.InviteeId == playerId && !each.Inviter.IsTownsperson));

    public void Release(int playerId)
    {
        if (open.Find(each => each.Concerns(playerId)) is { } invitation) Cancel(invitation, by: playerId);
    }

    public void NoticeWaiting(Player person)
    {
        var (lastSeen, nextInvitation) = lingering.GetValueOrDefault(person.Id);
        var hasStayed = clock.Steady - lastSeen <= LongestSilenceMilliseconds;
        var canBeInvited = town.IsLively && hasStayed && IsFree(person.Id);
        if (canBeInvited && clock.Steady < nextInvitation)
        {
            lingering[person.Id] = (clock.Steady, nextInvitation);
            return;
        }

        if (canBeInvited) InviteFromTown(person);

        // A new wait begins for a person who was just invited, who has just come to the lobby, or who can't be invited now.
        lingering[person.Id] = (clock.Steady, RandomTimeIn(ShortestMillisecondsUntilInvited, LongestMillisecondsUntilInvited));
    }

    public void InviteFromTown(Player person)
    {
        var team = PvpProfiles.TeamOf(person);
        if (team.Count == 0) return;

        var willing = regulars.FreeInLobby().Where(Regulars.IsReliable);
        var level = team.Average(unit => unit.Level);
        var who = regulars.Choose(willing, camps.Of(person.Id), level, Difficulty.Normal, person.Id);
        if (who is null) return;

        var inviter = regulars.Prepare(who, team.Count);
        transactions.Afterwards(() => Send(inviter, person.Id));
    }

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.PVP_INVITER_FRIEND, Invite);

        // This request only makes the inviter's PVP connection known.
        routes.AddMarked(ApiPaths.PVP_INVITER_FRIEND_PVPSERVICE, "inviterId", _ => { });
        routes.AddMarked(ApiPaths.PVP_RESPONSE_INVITE_PVPSERVICE, "inviteeId", Accept);
        routes.AddMarked(ApiPaths.PVP_CANCEL_INVITER, "inviteeId", Refuse);
    }

    public override void OnDisconnect(int playerId, ConnectionKind kind)
    {
        if (kind == ConnectionKind.Main) lingering.Remove(playerId);
    }

    public override void OnTick()
    {
        for (var i = open.Count - 1; i >= 0; i--) CheckUpOn(open[i]);
    }

    private long RandomTimeIn(int least, int most) => clock.Steady + regulars.Chance.Next(least, most + 1);

    private bool IsFree(int playerId) => presence.StatusOf(playerId) == Presence.InLobby;

    // A client hears of its partner over the PVP connection.
    private bool CanHear(Entrant inviter) => inviter.IsTownsperson || sessions.IsConnected(inviter.Id, ConnectionKind.Pvp);

    private Invitation? AnsweredBy(Call call) => Between(call.Int("inviterId"), call.PlayerId);

    private Invitation? Between(int inviterId, int inviteeId) =>
        open.Find(each => each.Inviter.Id == inviterId && each.InviteeId == inviteeId);

    private void Invite(Call call)
    {
        Refusal.Unless(call.Int("inviterId") == call.PlayerId, ApiInfoCode.NotAllowed);
        var inviter = check.Admit(call);
        var inviteeId = call.Int("inviteeId");
        Refusal.Unless(inviteeId != inviter.Id, ApiInfoCode.BadRequest);

        // If the invitee has already invited this inviter, the two become partners as soon as both have a PVP connection.
        if (Between(inviteeId, inviter.Id) is { } theirs)
        {
            transactions.Afterwards(() => theirs.InvitedBackBy = inviter);
            return;
        }

        Refusal.Unless(IsFree(inviteeId) && town.Find(inviteeId)?.Habit != Habit.Busy, OtherPlayerIsBusy);
        transactions.Afterwards(() => Send(inviter, inviteeId));
    }

    private void Send(Entrant inviter, int inviteeId)
    {
        engagements.Release(inviter.Id);

        // An invitee who is free may still have an invitation from a townsperson. The new invitation replaces it, also on the
        // invitee's screen.
        open.RemoveAll(each => each.InviteeId == inviteeId);
        var isAnsweredByTown = town.Find(inviteeId) is { Habit: not Habit.Silent };
        var due = isAnsweredByTown
            ? RandomTimeIn(QuickestAnswerMilliseconds, SlowestAnswerMilliseconds)
            : clock.Steady + LifetimeMilliseconds;
        open.Add(new Invitation(inviter, inviteeId, due));
        pushes.Send(inviteeId, PvpPushes.InvitedBy(inviter));
    }

    private void Accept(Call call)
    {
        var invitee = check.Admit(call);
        var invitation = AnsweredBy(call);
        Refusal.Unless(invitation is not null && CanHear(invitation.Inviter), OtherPlayerIsBusy);

        AcceptForPerson(invitation, invitee);
    }

    private void AcceptForPerson(Invitation invitation, Entrant invitee)
    {
        // If the inviter is a townsperson without a camp, they now join the invitee's camp. They don't join it when they invite:
        // a camp is chosen for the whole week, and most invitations aren't accepted.
        var inviter = town.Find(invitation.Inviter.Id) is { } who
            ? regulars.PrepareForCamp(who, invitation.Inviter.UnitIds.Count, camps.Of(invitee.Id))
            : invitation.Inviter;
        transactions.Afterwards(() => FormPair(invitation, inviter, invitee));
    }

    private void Refuse(Call call)
    {
        // The client of a player who has invited somebody refuses all invitations by itself. But if two players have invited each
        // other, they want to play together, and this refusal is ignored.
        if (AnsweredBy(call) is { InvitedBackBy: null } invitation)
            transactions.Afterwards(() => Cancel(invitation, by: call.PlayerId));
    }

    private void CheckUpOn(Invitation invitation)
    {
        var inviter = invitation.Inviter;

        // An inviter who has waited for the answer, and is doing something else now, has given up.
        var isAwaited = presence.StatusOf(inviter.Id) == Presence.Inviting;
        if (isAwaited) invitation.WasAwaited = true;
        if (invitation.WasAwaited && !isAwaited)
        {
            Cancel(invitation, by: inviter.Id);
            return;
        }

        if (invitation.InvitedBackBy is { } alsoInviting && CanHear(inviter) && CanHear(alsoInviting))
        {
            var isAccepted = transactions.Try(clock.Now, "Inviting each other", () => AcceptForPerson(invitation, alsoInviting));
            if (!isAccepted) Cancel(invitation, by: null);
            return;
        }

        // An invitee who has left the lobby won't answer.
        if (!presence.IsInPvp(invitation.InviteeId))
        {
            Cancel(invitation, by: invitation.InviteeId);
            return;
        }

        if (clock.Steady >= invitation.Due) AnswerOrLapse(invitation);
    }

    private void AnswerOrLapse(Invitation invitation)
    {
        var inviter = invitation.Inviter;
        var townsperson = town.Find(invitation.InviteeId);
        var accepts = townsperson is { Habit: not (Habit.Silent or Habit.Declines) } && CanHear(inviter);
        if (accepts)
        {
            var hasAccepted = transactions.Try(clock.Now, "Accepting an invitation", AcceptForTownsperson);
            if (hasAccepted) return;
        }

        Cancel(invitation, by: null);

        // The townsperson with the habit of declining writes to the inviter. For any other invitee, this does nothing.
        remarks.OfHabit(Habit.Declines, invitation.InviteeId, inviter.Id);

        void AcceptForTownsperson()
        {
            var invitee = regulars.PrepareForCamp(townsperson!, inviter.UnitIds.Count, camps.Of(inviter.Id));
            transactions.Afterwards(() => FormPair(invitation, inviter, invitee));
        }
    }

    private void FormPair(Invitation invitation, Entrant inviter, Entrant invitee)
    {
        open.Remove(invitation);
        pairs.Form(inviter, invitee, PvpPushType.InvitationAccepted);
    }

    private void Cancel(Invitation invitation, int? by)
    {
        open.Remove(invitation);
        var inviter = invitation.Inviter;
        var inviteeId = invitation.InviteeId;
        if (by != inviter.Id) pushes.Send(inviter.Id, PvpPushes.Of(PvpPushType.InvitationCancelled));
        if (by != inviteeId) pushes.Send(inviteeId, PvpPushes.InvitationEnded(inviter));
    }
}

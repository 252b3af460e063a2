namespace Yorunami.Server;

/// <summary>Asking somebody in the lobby to be the partner. Persons and townspeople invite and are invited.</summary>
internal sealed class Invitations(
    Pairs pairs, Camps camps, Regulars regulars, Engagements engagements, TeamCheck check, ClubRemarks remarks, Town town,
    Presence presence, Sessions sessions, Pushes pushes, Transactions transactions, GameClock clock) : Feature, IEngagement
{
    private const int Lapse = 30_000, QuickestAnswer = 3_000, SlowestAnswer = 7_000;
    private const int SoonestInvited = 45_000, LatestInvited = 150_000;

    // The lobby asks for its lists every few seconds for as long as it is on top.
    private const int LongestSilence = 15_000;

    private readonly List<Invitation> open = [];
    private readonly Dictionary<int, (long LastSeen, long InvitedAt)> lingering = [];

    /// <summary>A townsperson's invitation doesn't keep its invitee from anything.</summary>
    public bool Holds(int playerId) => open.Exists(each =>
        each.Inviter.Id == playerId || (each.InviteeId == playerId && !each.Inviter.IsTownsperson));

    public void Release(int playerId)
    {
        if (open.Find(each => each.Concerns(playerId)) is { } invitation) Cancel(invitation, by: playerId);
    }

    /// <summary>Who stands in the lobby for a minute or two is invited by somebody there.</summary>
    public void NoticeWaiting(Player person)
    {
        var (lastSeen, invitedAt) = lingering.GetValueOrDefault(person.Id);
        var goesOn = town.IsLively && clock.Steady - lastSeen <= LongestSilence && IsFree(person.Id);
        if (goesOn && clock.Steady >= invitedAt) HaveInvited(person);
        lingering[person.Id] = (clock.Steady, goesOn && clock.Steady < invitedAt ? invitedAt : After(SoonestInvited, LatestInvited));
    }

    /// <summary>By a townsperson in the lobby who suits them.</summary>
    public void HaveInvited(Player person)
    {
        var (team, camp) = (PvpProfiles.TeamOf(person), camps.Of(person.Id));
        var willing = regulars.Waiting().Where(Regulars.IsReliable);
        if (team.Count > 0 && regulars.Choose(willing, camp, team.Average(unit => unit.Level), person.Id) is { } who)
        {
            var inviter = regulars.Enter(who, team.Count);
            transactions.Afterwards(() => Send(inviter, person.Id));
        }
    }

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.PVP_INVITER_FRIEND, Invite);

        // It has made the inviter's PVP connection known, and that is all it is for.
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
        for (var i = open.Count - 1; i >= 0; i--) Follow(open[i]);
    }

    private long After(int least, int most) => clock.Steady + regulars.Chance.Next(least, most + 1);

    private bool IsFree(int playerId) => presence.StatusOf(playerId) == Presence.InLobby && !engagements.Hold(playerId);

    private bool CanHear(Entrant inviter) => inviter.IsTownsperson || sessions.IsConnected(inviter.Id, ConnectionKind.Pvp);

    private Invitation? AnsweredBy(Call call) => Between(call.Int("inviterId"), call.PlayerId);

    private Invitation? Between(int inviterId, int inviteeId) =>
        open.Find(each => each.Inviter.Id == inviterId && each.InviteeId == inviteeId);

    private void Invite(Call call)
    {
        Refusal.Unless(call.Int("inviterId") == call.PlayerId, ApiInfoCode.NotAllowed);
        var (inviter, inviteeId) = (check.Admit(call), call.Int("inviteeId"));
        Refusal.Unless(inviteeId != inviter.Id, ApiInfoCode.BadRequest);

        // Both want the same. Who has sent this is not to be heard yet on the line that tells of a partner.
        if (Between(inviteeId, inviter.Id) is { } theirs)
        {
            transactions.Afterwards(() => theirs.AnsweredInKind = inviter);
            return;
        }

        Refusal.Unless(IsFree(inviteeId) && town.Find(inviteeId)?.Habit != Habit.Busy, ApiInfoCode.CODE_551);
        transactions.Afterwards(() => Send(inviter, inviteeId));
    }

    private void Send(Entrant inviter, int inviteeId)
    {
        engagements.Release(inviter.Id);

        // It takes the place of a townsperson's, also on the invitee's screen.
        open.RemoveAll(each => each.InviteeId == inviteeId);
        var answers = town.Find(inviteeId) is { Habit: not Habit.Silent };
        open.Add(new Invitation(inviter, inviteeId, answers ? After(QuickestAnswer, SlowestAnswer) : clock.Steady + Lapse));
        pushes.Send(inviteeId, PvpPushes.InvitedBy(inviter));
    }

    private void Accept(Call call)
    {
        var invitee = check.Admit(call);
        var invitation = AnsweredBy(call);
        Refusal.Unless(invitation is not null && CanHear(invitation.Inviter), ApiInfoCode.CODE_551);

        TakeUp(invitation, invitee);
    }

    // A townsperson joins the camp only now: most of their invitations come to nothing.
    private void TakeUp(Invitation invitation, Entrant invitee)
    {
        var inviter = town.Find(invitation.Inviter.Id) is { } who
            ? regulars.Enter(who, invitation.Inviter.UnitIds.Count, camps.Of(invitee.Id))
            : invitation.Inviter;
        transactions.Afterwards(() => Complete(invitation, inviter, invitee));
    }

    // Whoever is waiting for an answer refuses all others, this one's among them.
    private void Refuse(Call call)
    {
        if (AnsweredBy(call) is { AnsweredInKind: null } invitation)
            transactions.Afterwards(() => Cancel(invitation, by: call.PlayerId));
    }

    private void Follow(Invitation invitation)
    {
        var (inviter, invitee) = (invitation.Inviter, town.Find(invitation.InviteeId));
        var isAwaited = presence.StatusOf(inviter.Id) == Presence.Inviting;
        invitation.WasAwaited |= isAwaited;
        if (invitation.WasAwaited && !isAwaited)
        {
            Cancel(invitation, by: inviter.Id);
        }
        else if (invitation.AnsweredInKind is { } alsoInviting && CanHear(inviter) && CanHear(alsoInviting))
        {
            if (!transactions.Try(clock.Now, "Inviting each other", () => TakeUp(invitation, alsoInviting)))
                Cancel(invitation, by: null);
        }
        else if (invitation.AnsweredInKind is null && invitee is null && presence.StatusOf(invitation.InviteeId) != Presence.InLobby)
        {
            Cancel(invitation, by: invitation.InviteeId);
        }
        else if (clock.Steady >= invitation.Due)
        {
            Conclude(invitation, invitee);
        }
    }

    private void Conclude(Invitation invitation, Townsperson? invitee)
    {
        var inviter = invitation.Inviter;
        var accepts = invitee is { Habit: not (Habit.Silent or Habit.Declines) } && CanHear(inviter);
        if (!accepts || !transactions.Try(clock.Now, "Accepting an invitation", TakeItUp))
        {
            Cancel(invitation, by: null);
            remarks.OfHabit(Habit.Declines, invitation.InviteeId, inviter.Id);
        }

        void TakeItUp() => Complete(invitation, inviter, regulars.Enter(invitee!, inviter.UnitIds.Count, camps.Of(inviter.Id)));
    }

    private void Complete(Invitation invitation, Entrant inviter, Entrant invitee)
    {
        open.Remove(invitation);
        pairs.Form(inviter, invitee, PvpPushType.InvitationAccepted);
    }

    private void Cancel(Invitation invitation, int? by)
    {
        open.Remove(invitation);
        var (inviter, inviteeId) = (invitation.Inviter, invitation.InviteeId);
        if (by != inviter.Id) pushes.Send(inviter.Id, PvpPushes.Of(PvpPushType.InvitationCancelled));
        if (by != inviteeId) pushes.Send(inviteeId, PvpPushes.InvitedNoMoreBy(inviter));
    }
}

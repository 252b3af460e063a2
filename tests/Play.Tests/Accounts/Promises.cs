namespace Yorunami.Play.Tests;

/// <summary>What the server must answer after all that has happened so far: who may play which account and who may not.</summary>
public sealed class Promises
{
    private readonly HashSet<AccountKey> open = [], moved = [];

    public List<PaperTicket> Tickets { get; } = [];

    /// <summary>The player to whom each SNS account leads.</summary>
    public Dictionary<string, int> Links { get; } = [];

    public IEnumerable<int> Accounts => open.Concat(moved).Select(key => key.PlayerId).Distinct();

    public void Give(AccountKey key) => open.Add(key);

    public void Unlink(int playerId)
    {
        foreach (var sns in Links.Keys.Where(sns => Links[sns] == playerId).ToList()) Links.Remove(sns);
    }

    /// <summary>Notes that a profile has taken an account over, and has got this key for it.</summary>
    public void Move(PaperTicket ticket, Profile taker, AccountKey given)
    {
        // The taker may enter the same ticket again, as after a crash; see NoteLogin.
        foreach (var each in Tickets.Where(each => each.Issuer.PlayerId == given.PlayerId)) each.IsOver = each != ticket;
        ticket.Taker = taker;

        // All earlier keys of the account end.
        moved.UnionWith(open.Where(key => key.PlayerId == given.PlayerId));
        open.ExceptWith(moved);
        open.Add(given);
    }

    /// <summary>Ends the ticket by which the account was taken over: who has logged in doesn't need it again.</summary>
    public void NoteLogin(int playerId)
    {
        foreach (var ticket in Tickets)
        {
            if (ticket.Issuer.PlayerId == playerId && ticket.Taker is not null) ticket.IsOver = true;
        }
    }

    /// <summary>The code that the server must answer to a login with this key.</summary>
    public string AnswerTo(AccountKey key)
    {
        if (open.Contains(key)) return ApiInfoCode.SUCCESS;
        return moved.Contains(key) ? ApiInfoCode.CODE_099 : ApiInfoCode.UnknownAccount;
    }

    /// <summary>The code that the server must answer to a profile that enters this ticket.</summary>
    /// <param name="played">The account that the profile has, or null.</param>
    public string AnswerTo(PaperTicket ticket, Profile asker, AccountKey? played, DateTimeOffset now)
    {
        var isTakenByAnother = ticket.Taker is not null && ticket.Taker != asker;
        if (ticket.IsOver || isTakenByAnother) return ApiInfoCode.TakeOverCodeVoid;
        if (ticket.Taker is null && now >= ticket.ValidUntil) return ApiInfoCode.TakeOverCodeExpired;
        return ticket.Issuer == played ? ApiInfoCode.CODE_083 : ApiInfoCode.SUCCESS;
    }

    /// <summary>Whether anybody can still play the account: by an SNS account, a profile's key, or a ticket.</summary>
    /// <param name="kept">The keys in all profiles' folders, also those that were put aside there.</param>
    public bool IsReachable(int playerId, IEnumerable<AccountKey> kept, DateTimeOffset now)
    {
        return Links.ContainsValue(playerId)
            || kept.Any(key => key.PlayerId == playerId && open.Contains(key))
            || Tickets.Exists(ticket => ticket.Issuer.PlayerId == playerId && LetsIn(ticket));

        bool LetsIn(PaperTicket ticket) => !ticket.IsOver && (ticket.Taker is not null || now < ticket.ValidUntil);
    }
}

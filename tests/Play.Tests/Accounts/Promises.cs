namespace Yorunami.Play.Tests;

/// <summary>What the game has promised so far: who may open which account, and what everybody else has to hear.</summary>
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

    public void Move(PaperTicket ticket, Profile taker, AccountKey given)
    {
        foreach (var other in Tickets.Where(each => each.Issuer.PlayerId == given.PlayerId)) other.IsOver = other != ticket;
        ticket.Taker = taker;
        moved.UnionWith(open.Where(key => key.PlayerId == given.PlayerId));
        open.ExceptWith(moved);
        open.Add(given);
    }

    /// <summary>Whoever has taken the account over need not do so again.</summary>
    public void NoteLogin(int playerId)
    {
        foreach (var ticket in Tickets.Where(each => each.Issuer.PlayerId == playerId && each.Taker is not null)) ticket.IsOver = true;
    }

    public string AnswerTo(AccountKey key) =>
        open.Contains(key) ? ApiInfoCode.SUCCESS : moved.Contains(key) ? ApiInfoCode.CODE_099 : ApiInfoCode.UnknownAccount;

    public string AnswerTo(PaperTicket ticket, Profile asker, AccountKey? played, DateTimeOffset now) =>
        ticket.IsOver || (ticket.Taker ?? asker) != asker ? ApiInfoCode.HandoverOver
        : ticket.Taker is null && now >= ticket.ValidUntil ? ApiInfoCode.HandoverExpired
        : ticket.Issuer == played ? ApiInfoCode.CODE_083
        : ApiInfoCode.SUCCESS;

    /// <summary>Somebody has a way in, be it a file that was put aside.</summary>
    public bool IsReachable(int playerId, IEnumerable<AccountKey> kept, DateTimeOffset now) =>
        Links.ContainsValue(playerId)
        || kept.Any(key => key.PlayerId == playerId && open.Contains(key))
        || Tickets.Exists(ticket => ticket.Issuer.PlayerId == playerId && !ticket.IsOver
            && (ticket.Taker is not null || now < ticket.ValidUntil));
}

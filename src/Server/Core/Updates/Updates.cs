namespace Yorunami.Server;

/// <summary>
/// Keeps clients up to date. Whatever changes a player, a request of theirs, of another or a deed, the sections concerned
/// go out with the next reply that this player gets. Live ones don't wait for it when another has changed them.
/// </summary>
internal sealed class Updates(Sections sections, Sessions sessions)
{
    private readonly Dictionary<int, HashSet<string>> due = [];
    private Login? answered;

    /// <summary>For sections that are made of rows, and those that a request must carry whether they changed or not.</summary>
    public void Send(int playerId, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys) DueTo(playerId).Add(sections[key].Key);
    }

    /// <summary>With that client's next reply, which may be the one that logs it in.</summary>
    public void SendEverything(Login login) =>
        login.Unsent.UnionWith(sections.All.Where(section => section.IsSentAtLogin).Select(section => section.Key));

    public void Note(DocumentChange change)
    {
        // Most changes are the townspeople's, and have no client to go to.
        if (!Player.IsPerson(change.PlayerId) && !sessions.IsConnected(change.PlayerId)) return;
        var watching = sections.All.Where(section => section.WatchedParts.Exists(change.Parts.Contains));
        DueTo(change.PlayerId).UnionWith(watching.Select(section => section.Key).Append(PlayerRecord.Key));
    }

    public void NoteTurn(int playerId, Period period) =>
        DueTo(playerId).UnionWith(sections.All.Where(section => section.Periods.Contains(period)).Select(section => section.Key));

    /// <summary>A reply's UPDATE_INFO; none when there is nothing to tell.</summary>
    public JsonObject? BlockFor(Call call)
    {
        var block = call.Update;
        if ((answered = call.NewLogin ?? call.Session.Login) is { } login)
        {
            foreach (var key in DueTo(login.PlayerId).Union(login.Unsent).Where(key => !block.ContainsKey(key)))
                block[key] = sections[key].Write(call.Player);
        }

        if (call.NewLogin is { } begun && block[PlayerRecord.Key] is { } record) record["verificationCode"] = begun.AccountCode;

        return block.Count > 0 ? block : null;
    }

    /// <summary>Of a block that is kept for a repeat, what a section can write anew goes, and its key stays.</summary>
    public void LeaveOutState(JsonNode? block)
    {
        foreach (var key in KeysOf(block).Where(sections.Has).ToList()) block![key] = null;
    }

    /// <summary>All that an earlier block has told: the state as it is now, the rest as it was.</summary>
    public void SendAgain(Call call, JsonNode? block)
    {
        foreach (var key in KeysOf(block))
        {
            if (sections.Has(key)) Send(call.PlayerId, key);
            else call.Update[key] = block![key]?.DeepClone();
        }
    }

    /// <summary>For each player whom no reply tells of it, what doesn't wait for the next.</summary>
    public IEnumerable<(Session Session, Push News)> News(PlayerStore players)
    {
        foreach (var (playerId, keys) in due)
        {
            var live = keys.Where(key => sections[key].IsLive).ToList();
            if (live is [] || sessions.LineOf(playerId) is not { } line || line.Login == answered) continue;
            yield return (line, Push.Update(new(live.Select(key => KeyValuePair.Create(key, sections[key].Write(players.Get(playerId)))))));
        }
    }

    /// <summary>After the commit.</summary>
    public void Publish()
    {
        foreach (var (playerId, keys) in due)
            sessions.LineOf(playerId)?.Login!.Unsent.UnionWith(keys.Where(key => !sections[key].IsLive));
        answered?.Unsent.Clear();
    }

    public void Forget()
    {
        due.Clear();
        answered = null;
    }

    private static IEnumerable<string> KeysOf(JsonNode? block) => block?.AsObject().Select(part => part.Key) ?? [];

    private HashSet<string> DueTo(int playerId) => due.TryGetValue(playerId, out var keys) ? keys : due[playerId] = [];
}

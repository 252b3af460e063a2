namespace Yorunami.Server;

/// <summary>
/// Keeps clients up to date. What a client knows about its player is divided into sections, such as the player's units. When a
/// section has changed, the client's next reply brings it. Some sections are sent at once, without waiting for a reply.
/// </summary>
internal sealed class Updates(Sections sections, Sessions sessions)
{
    private readonly Dictionary<int, HashSet<string>> dueKeysByPlayer = [];

    private Login? answeredLogin;

    /// <summary>
    /// Sends a player the sections with these keys, at the latest with the next reply. This is for sections that are made of rows
    /// of the store, and for those that a reply must have even if they haven't changed.
    /// </summary>
    public void Send(int playerId, params ReadOnlySpan<string> keys)
    {
        // The look-up throws if there is no section with such a key.
        foreach (var key in keys) DueTo(playerId).Add(sections[key].Key);
    }

    public void SendEverything(Login login) =>
        login.Unsent.UnionWith(sections.All.Where(section => section.IsSentAtLogin).Select(section => section.Key));

    public void Note(DocumentChange change)
    {
        // Most changes concern townspeople without a client, to whom nothing can be sent. A person who is just logging in doesn't
        // count as connected yet, so the changes of persons are always noted.
        if (!Player.IsPerson(change.PlayerId) && !sessions.IsConnected(change.PlayerId)) return;

        // The player's record is always sent, because each feature can add something to it.
        var watching = sections.All.Where(section => section.WatchedParts.Exists(change.Parts.Contains));
        DueTo(change.PlayerId).UnionWith(watching.Select(section => section.Key).Append(PlayerRecord.Key));
    }

    public void NoteNewPeriod(int playerId, Period period) =>
        DueTo(playerId).UnionWith(sections.All.Where(section => section.Periods.Contains(period)).Select(section => section.Key));

    /// <summary>Writes the UPDATE_INFO of a request's reply, or returns null when there is nothing to tell.</summary>
    public JsonObject? WriteBlock(Call call)
    {
        var block = call.Update;
        answeredLogin = call.NewLogin ?? call.Session.Login;
        if (answeredLogin is not null)
        {
            var missing = DueTo(answeredLogin.PlayerId).Union(answeredLogin.Unsent).Where(key => !block.ContainsKey(key));
            foreach (var key in missing) block[key] = sections[key].Write(call.Player);
        }

        // The reply to a login also brings the account code, with which the client logs in the next time.
        if (call.NewLogin is { } begun && block[PlayerRecord.Key] is { } record) record["verificationCode"] = begun.AccountCode;

        return block.Count > 0 ? block : null;
    }

    /// <summary>
    /// Empties the sections of an update block. The block is then stored, in case its request is repeated. The sections' keys
    /// stay, so that the sections can be written anew.
    /// </summary>
    public void LeaveOutState(JsonNode? block)
    {
        foreach (var key in KeysOf(block).Where(sections.Has).ToList()) block![key] = null;
    }

    /// <summary>
    /// Prepares the reply to a repeated request: <see cref="WriteBlock"/> will then write the same keys as the first time.
    /// Sections bring a part of the player's state, so they are written anew. All other keys are sent unchanged.
    /// </summary>
    /// <param name="block">The update block of the first reply, as it was stored.</param>
    public void PrepareRepeat(Call call, JsonNode? block)
    {
        foreach (var key in KeysOf(block))
        {
            if (sections.Has(key)) Send(call.PlayerId, key);
            else call.Update[key] = block![key]?.DeepClone();
        }
    }

    /// <summary>
    /// Returns the pushes that bring changed sections at once, each with the connection on which it is sent. The client that gets
    /// the transaction's reply needs no push.
    /// </summary>
    public IEnumerable<(Session Session, Push Push)> PushesAtOnce(PlayerStore players)
    {
        foreach (var (playerId, keys) in dueKeysByPlayer)
        {
            var urgent = keys.Where(key => sections[key].IsSentAtOnce).ToList();
            var session = sessions.Find(playerId);
            if (urgent is [] || session is null || session.Login == answeredLogin) continue;

            var block = new JsonObject();
            foreach (var key in urgent) block[key] = sections[key].Write(players.Get(playerId));
            yield return (session, Push.Update(block));
        }
    }

    /// <summary>
    /// Remembers the changed sections that aren't sent at once. Each client gets them with its next reply. To be called when the
    /// transaction has been committed.
    /// </summary>
    public void CarryOver()
    {
        // A main connection has a login whenever it has a player.
        foreach (var (playerId, keys) in dueKeysByPlayer)
            sessions.Find(playerId)?.Login!.Unsent.UnionWith(keys.Where(key => !sections[key].IsSentAtOnce));

        // The client that gets this transaction's reply gets everything with that reply.
        answeredLogin?.Unsent.Clear();
    }

    public void Forget()
    {
        dueKeysByPlayer.Clear();
        answeredLogin = null;
    }

    private static IEnumerable<string> KeysOf(JsonNode? block) => block?.AsObject().Select(part => part.Key) ?? [];

    private HashSet<string> DueTo(int playerId)
    {
        if (dueKeysByPlayer.TryGetValue(playerId, out var known)) return known;

        HashSet<string> keys = [];
        dueKeysByPlayer[playerId] = keys;
        return keys;
    }
}

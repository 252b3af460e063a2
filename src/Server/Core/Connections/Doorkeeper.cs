namespace Yorunami.Server;

/// <summary>
/// Ties connections to their players, and ends connections. All connections of one running client have the same mark. This class
/// works between transactions, never inside one.
/// </summary>
internal sealed class Doorkeeper(Sessions sessions, Marks marks, Transactions transactions, Features features, GameClock clock)
{
    /// <summary>Gives a connection the player who has logged in on it, and ends every other game of the same account.</summary>
    public void LogIn(Session session, Login login, long now)
    {
        var playerBefore = session.PlayerId;
        session.SpeakFor(login);

        // The same connection may have been another player's until now.
        TellFeaturesIfGone(playerBefore, ConnectionKind.Main, now);
        ShutOut(login.PlayerId, Push.PlayedElsewhere, now, newest: login.Mark);
        CloseAll(sessions.WithMark(login.Mark).Where(IsSuperseded), now);

        // The mark is tied last, because ShutOut forgets all marks of the player, and this mark may be among them.
        marks.Tie(login.Mark, login.PlayerId, clock.Steady);

        // Whether the client no longer needs one of its connections: an older main connection, or one for another player.
        bool IsSuperseded(Session other) => other != session && (other.Kind == session.Kind || other.PlayerId != login.PlayerId);
    }

    /// <summary>
    /// Finds the player for whom a chat or PVP request speaks. The first request ties its connection to that player, and ends the
    /// player's older connection of the same kind.
    /// </summary>
    /// <returns>The player's id, or null if the mark is unknown or belongs to another player than the connection.</returns>
    public int? Recognize(Session session, ConnectionKind kind, string? mark, long now)
    {
        if (marks.PlayerOf(mark, clock.Steady) is not { } playerId) return null;
        if (session.PlayerId is { } known) return known == playerId ? playerId : null;

        if (sessions.Find(playerId, kind) is { } older) CloseAll([older], now);
        session.SpeakWithoutLogin(playerId, mark);
        return playerId;
    }

    /// <summary>
    /// Ends the games in which an account is played. Their main connections stay open without a login, so that
    /// the games can tell the player the reason.
    /// </summary>
    /// <param name="newest">The mark of the one game that plays on, if any does.</param>
    public void ShutOut(int playerId, Push reason, long now, string? newest = null)
    {
        marks.Forget(playerId);
        var others = sessions.Of(playerId).FindAll(session => session.Mark != newest);
        CloseAll(others.Where(session => session.Kind != ConnectionKind.Main), now);
        foreach (var session in others.Where(session => session.Kind == ConnectionKind.Main))
        {
            session.SpeakWithoutLogin(playerId: null, mark: null);
            session.Send(reason, now);
            TellFeaturesIfGone(playerId, ConnectionKind.Main, now);
        }
    }

    public void CloseAll(IEnumerable<Session> closing, long now)
    {
        foreach (var session in closing)
        {
            session.Close();
            Remove(session, now);
        }
    }

    public void Remove(Session session, long now)
    {
        var wasOpen = sessions.Remove(session);
        if (!wasOpen || session.Kind is not { } kind) return;

        if (kind == ConnectionKind.Main && session.Mark is { } mark) marks.Loosen(mark, clock.Steady);

        TellFeaturesIfGone(session.PlayerId, kind, now);
    }

    private void TellFeaturesIfGone(int? playerId, ConnectionKind kind, long now)
    {
        if (playerId is not { } id || sessions.IsConnected(id, kind)) return;

        foreach (var feature in features.All) transactions.Try(now, "Taking leave", () => feature.OnDisconnect(id, kind));
    }
}

namespace Yorunami.Server;

/// <summary>Gives connections their players, and takes them away. It works between transactions, never inside one.</summary>
internal sealed class Doorkeeper(Sessions sessions, Marks marks, Transactions transactions, Features features, GameClock clock)
{
    /// <summary>The newest login plays: any other game of the account ends, and what its own had open before.</summary>
    public void LogIn(Session session, Login login, long now)
    {
        var playerBefore = session.PlayerId;
        (session.Login, session.PlayerId, session.Mark) = (login, login.PlayerId, login.Mark);
        TellIfGone(playerBefore, ConnectionKind.Main, now);
        ShutOut(login.PlayerId, Push.PlayedElsewhere, now, login.Mark);
        CloseAll(sessions.WithMark(login.Mark).Where(IsSuperseded), now);
        marks.Tie(login.Mark, login.PlayerId, clock.Steady);

        bool IsSuperseded(Session other) => other != session && (other.Kind == session.Kind || other.PlayerId != login.PlayerId);
    }

    /// <summary>For each chat or PVP request. The client's older connection of that kind is gone before it is served.</summary>
    /// <returns>The player whom it speaks for, if its mark is known.</returns>
    public int? Recognize(Session session, string? mark, long now)
    {
        if (marks.PlayerOf(mark, clock.Steady) is not { } playerId || playerId != (session.PlayerId ?? playerId)) return null;
        if (session.PlayerId is null)
        {
            if (sessions.LineOf(playerId, session.Kind!.Value) is { } older) CloseAll([older], now);
            (session.PlayerId, session.Mark) = (playerId, mark);
        }

        return playerId;
    }

    /// <summary>
    /// Whatever the account's games still send changes nothing. Their main connections stay open, so that they can tell why.
    /// </summary>
    /// <param name="newest">The mark of the one that plays on.</param>
    public void ShutOut(int playerId, Push reason, long now, string? newest = null)
    {
        marks.Forget(playerId);
        var lines = sessions.Of(playerId).FindAll(line => line.Mark != newest);
        CloseAll(lines.Where(line => line.Kind != ConnectionKind.Main), now);
        foreach (var line in lines.Where(line => line.Kind == ConnectionKind.Main))
        {
            (line.Login, line.PlayerId, line.Mark) = (null, null, null);
            line.Send(reason, now);
            TellIfGone(playerId, ConnectionKind.Main, now);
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

    /// <summary>Its line has ended.</summary>
    public void Remove(Session session, long now)
    {
        if (sessions.Remove(session) && session.Kind is { } kind)
        {
            if (kind == ConnectionKind.Main && session.Mark is { } mark) marks.Loosen(mark, clock.Steady);
            TellIfGone(session.PlayerId, kind, now);
        }
    }

    private void TellIfGone(int? playerId, ConnectionKind kind, long now)
    {
        if (playerId is { } id && !sessions.IsConnected(id, kind))
            features.All.ForEach(feature => transactions.Try(now, "Taking leave", () => feature.OnDisconnect(id, kind)));
    }
}

namespace Yorunami.Server;

/// <summary>Gives connections their players, and takes them away. It works between transactions, never inside one.</summary>
internal sealed class Doorkeeper(Sessions sessions, Marks marks, Transactions transactions, Features features, GameClock clock)
{
    /// <summary>A client that is still there needs some seconds to notice that its line has broken, and to open another.</summary>
    public const long Grace = 10_000;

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
    /// <param name="resumes">It goes on for that older connection, and nobody hears of the change.</param>
    /// <returns>The player whom it speaks for, if its mark is known.</returns>
    public int? Recognize(Session session, string? mark, long now, bool resumes)
    {
        if (marks.PlayerOf(mark, clock.Steady) is not { } playerId || playerId != (session.PlayerId ?? playerId)) return null;
        if (session.PlayerId is null)
        {
            var older = sessions.LineOf(playerId, session.Kind!.Value);
            if (resumes && older is not null)
            {
                sessions.Remove(older);
                session.Former = older;
            }
            else if (older is not null)
            {
                CloseAll([older], now);
            }

            (session.PlayerId, session.Mark) = (playerId, mark);
        }

        return playerId;
    }

    /// <summary>
    /// Whatever the account's games still send changes nothing. Their main connections stay open, so that they can tell why. A match
    /// waits for a line that is lost already, as for any, since its result may still come.
    /// </summary>
    /// <param name="newest">The mark of the one that plays on.</param>
    public void ShutOut(int playerId, Push reason, long now, string? newest = null)
    {
        marks.Forget(playerId);
        var lines = sessions.Of(playerId).FindAll(line => line.Mark != newest);
        CloseAll(lines.Where(line => line is { Kind: not ConnectionKind.Main, GivenUpAt: null }), now);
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

    /// <summary>Its line has ended. A place in a search or a match is kept for a while.</summary>
    public void Lose(Session session, long now)
    {
        if (session is { IsClosed: false, PlayerId: not null, Kind: ConnectionKind.Pvp })
        {
            session.GivenUpAt = clock.Steady + Grace;
        }
        else
        {
            Remove(session, now);
        }
    }

    public void GiveUpTheLost(long now)
    {
        while (sessions.FirstGivenUpBy(clock.Steady) is { } lost) CloseAll([lost], now);
    }

    private void Remove(Session session, long now)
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

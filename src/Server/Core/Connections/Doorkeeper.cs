namespace Yorunami.Server;

/// <summary>Gives connections their players, and takes them away. It works between transactions, never inside one.</summary>
internal sealed class Doorkeeper(Sessions sessions, Marks marks, Transactions transactions, Features features, GameClock clock)
{
    /// <summary>A client that is still there needs some seconds to notice that its line has broken, and to open another.</summary>
    public const long Grace = 10_000;

    /// <summary>The client's older connections go, where they are main ones or another player's.</summary>
    /// <param name="resumes">The client has been there before.</param>
    public void LogIn(Session session, Login login, string? mark, long now, bool resumes)
    {
        var (playerBefore, markBefore) = (session.PlayerId, session.Mark);
        (session.Login, session.PlayerId, session.Mark) = (login, login.PlayerId, mark);
        if (markBefore is not null) marks.Loosen(markBefore, clock.Steady);
        TellIfGone(playerBefore, ConnectionKind.Main, now);
        if (mark is not null)
        {
            CloseAll(sessions.WithMark(mark).Where(IsSuperseded), now);
            marks.Tie(mark, login.PlayerId, clock.Steady);
        }

        var twins = sessions.Of(login.PlayerId).FindAll(other => other != session && login.IsOnDeviceOf(other.Login));
        if (!resumes) twins.ForEach(twin => twin.Send(Push.OpenedTwice, now));

        bool IsSuperseded(Session other) => other != session && (other.Kind == session.Kind || other.PlayerId != login.PlayerId);
    }

    /// <summary>
    /// For each chat or PVP request. The client's older connection of that kind is gone before it is served, and so is any other that
    /// the player has for PVP.
    /// </summary>
    /// <param name="resumes">It goes on for that older connection, and nobody hears of the change.</param>
    /// <param name="begins">Only who begins something takes the place of another window of the account.</param>
    /// <returns>The player whom it speaks for, if its mark is known.</returns>
    public int? Recognize(Session session, string? mark, long now, bool resumes, bool begins)
    {
        if (marks.PlayerOf(mark, clock.Steady) is not { } playerId || playerId != (session.PlayerId ?? playerId)) return null;
        if (session.PlayerId is null)
        {
            var older = sessions.Of(playerId, session.Kind!.Value)
                .FindAll(other => other.Kind == ConnectionKind.Pvp || other.Mark == mark);
            Refusal.Unless(begins || older.TrueForAll(other => other.Mark == mark), ApiInfoCode.EngagedElsewhere);
            if (resumes && older is [var former])
            {
                sessions.Remove(former);
                session.Former = former;
            }
            else
            {
                CloseAll(older, now);
            }

            (session.PlayerId, session.Mark) = (playerId, mark);
        }

        return playerId;
    }

    /// <summary>The account has moved. Its main connections stay open, so that their clients can tell why.</summary>
    public void ShutOut(int playerId, long now)
    {
        marks.Forget(playerId);
        CloseAll([.. sessions.Of(playerId, ConnectionKind.Chat), .. sessions.Of(playerId, ConnectionKind.Pvp)], now);
        foreach (var session in sessions.Of(playerId))
        {
            (session.Login, session.PlayerId, session.Mark) = (null, null, null);
            session.Send(Push.AccountMoved, now);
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

namespace Yorunami.Server;

/// <summary>Gives connections their players, and takes them away. It works between transactions, never inside one.</summary>
internal sealed class Doorkeeper(Sessions sessions, Marks marks, Transactions transactions, Features features)
{
    /// <summary>The client's older connections go, where they are main ones or another player's.</summary>
    public void LogIn(Session session, Login login, string? mark, long now)
    {
        var (playerBefore, markBefore) = (session.PlayerId, session.Mark);
        (session.Login, session.PlayerId, session.Mark) = (login, login.PlayerId, mark);
        if (markBefore is not null)
        {
            marks.Loosen(markBefore, now);
        }

        TellIfGone(playerBefore, ConnectionKind.Main, now);
        if (mark is not null)
        {
            CloseAll(sessions.WithMark(mark).Where(IsSuperseded), now);
            marks.Tie(mark, login.PlayerId, now);
        }

        bool IsSuperseded(Session other) => other != session && (other.Kind == session.Kind || other.PlayerId != login.PlayerId);
    }

    /// <summary>For each chat or PVP request. The player's older connection of that kind is gone before it is served.</summary>
    /// <returns>The player whom it speaks for, if its mark is known.</returns>
    public int? Recognize(Session session, string? mark, long now)
    {
        if (marks.PlayerOf(mark, now) is not { } playerId || playerId != (session.PlayerId ?? playerId))
        {
            return null;
        }

        if (session.PlayerId is null)
        {
            CloseAll(sessions.Of(playerId, session.Kind!.Value), now);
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

    public void Remove(Session session, long now)
    {
        if (sessions.Remove(session) && session.Kind is { } kind)
        {
            if (kind == ConnectionKind.Main && session.Mark is { } mark)
            {
                marks.Loosen(mark, now);
            }

            TellIfGone(session.PlayerId, kind, now);
        }
    }

    private void TellIfGone(int? playerId, ConnectionKind kind, long now)
    {
        if (playerId is { } id && !sessions.IsConnected(id, kind))
        {
            features.All.ForEach(feature => transactions.Try(now, "Taking leave", () => feature.OnDisconnect(id, kind)));
        }
    }
}

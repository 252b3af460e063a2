namespace Yorunami.Server;

internal sealed class PersonInMatch(Entrant entrant, MatchSide side, Pushes pushes, Sessions sessions) : Participant(entrant, side)
{
    public override long? SilentSince => sessions.LineOf(Id, ConnectionKind.Pvp)?.SilentSince;

    public override void Tell(PvpPushType type, string content = "") => pushes.Send(Id, PvpPushes.Of(type, content));

    /// <summary>While it loads, a client may take longer over a frame.</summary>
    public override void Play(PvpMatch match)
    {
        if (match.Began is not null) sessions.LineOf(Id, ConnectionKind.Pvp)?.AskForSign(match.Now);
    }

    /// <summary>One who went on would play another battle than the rest.</summary>
    public override void Dismiss(bool isThrownOut)
    {
        if (isThrownOut) pushes.Close(Id, ConnectionKind.Pvp);
    }
}

namespace Yorunami.Server;

/// <summary>A person's client in a match, which is reached over its PVP connection.</summary>
internal sealed class PersonInMatch(Entrant entrant, MatchSide side, Pushes pushes, Sessions sessions)
    : Participant(entrant, side)
{
    public override long? SilentSince => sessions.Find(Id, ConnectionKind.Pvp)?.SilentSince;

    public override void Tell(PvpPushType type, string content = "") => pushes.Send(Id, PvpPushes.Of(type, content));

    public override void OnTick(PvpMatch match)
    {
        // While a client loads, it may take long over a frame, and isn't asked.
        if (match.BeganAt is not null) sessions.Find(Id, ConnectionKind.Pvp)?.Probe(match.Now);
    }

    public override void Dismiss(bool isThrownOut)
    {
        // If the client went on, it would play another battle than the rest.
        if (isThrownOut) pushes.Close(Id, ConnectionKind.Pvp);
    }
}

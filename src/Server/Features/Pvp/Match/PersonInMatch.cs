namespace Yorunami.Server;

internal sealed class PersonInMatch(Entrant entrant, MatchSide side, Pushes pushes) : Participant(entrant, side)
{
    public override void Tell(PvpPushType type, string content = "") => pushes.Send(Id, PvpPushes.Of(type, content));

    /// <summary>One who went on would play another battle than the rest.</summary>
    public override void Dismiss(bool isThrownOut)
    {
        if (isThrownOut)
        {
            pushes.Close(Id, ConnectionKind.Pvp);
        }
    }
}

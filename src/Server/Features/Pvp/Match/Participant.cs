namespace Yorunami.Server;

/// <summary>One of the two or four clients of a match.</summary>
internal abstract class Participant(Entrant entrant, MatchSide side)
{
    public Entrant Entrant => entrant;

    public int Id => entrant.Id;

    public MatchSide Side => side;

    public Progress Progress { get; set; }

    public bool IsPlaying => Progress is Progress.Loading or Progress.Ready;

    /// <summary>Since when the client has given no sign that it still runs, or null if it has answered.</summary>
    public virtual long? SilentSince => null;

    public abstract void Tell(PvpPushType type, string content = "");

    /// <summary>Lets the client go, because the match has no more use for it.</summary>
    /// <param name="isThrownOut">Whether the match goes on without a client that may still run.</param>
    public abstract void Dismiss(bool isThrownOut);

    /// <summary>Lets a townsperson's client play on, and asks a person's client whether it still runs.</summary>
    public abstract void OnTick(PvpMatch match);
}

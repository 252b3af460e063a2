namespace Yorunami.Server;

/// <summary>One of the two or four clients of a match.</summary>
internal abstract class Participant(Entrant entrant, MatchSide side)
{
    public Entrant Entrant => entrant;

    public int Id => entrant.Id;

    public MatchSide Side => side;

    public Progress Progress { get; set; }

    public bool IsPlaying => Progress is Progress.Loading or Progress.Ready;

    /// <summary>Since when the client has given no sign that it still runs.</summary>
    public virtual long? SilentSince => null;

    public abstract void Tell(PvpPushType type, string content = "");

    /// <summary>The match has no more use for this client.</summary>
    /// <param name="isThrownOut">It may believe that it still takes part.</param>
    public abstract void Dismiss(bool isThrownOut);

    /// <summary>One tick: a client that the server runs itself has its time, and any other is asked whether it runs.</summary>
    public virtual void Play(PvpMatch match) { }
}

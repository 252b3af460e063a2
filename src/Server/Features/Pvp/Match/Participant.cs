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
    /// <param name="isThrownOut">Whether the client may still believe that it takes part.</param>
    public abstract void Dismiss(bool isThrownOut);

    /// <summary>
    /// Is called at each tick. A client that the server runs itself gets its time, and any other one is
    /// asked whether it still runs.
    /// </summary>
    public virtual void Play(PvpMatch match) { }
}

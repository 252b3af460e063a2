namespace Yorunami.Server;

/// <summary>One of the two or four clients of a match.</summary>
internal abstract class Participant(Entrant entrant, MatchSide side)
{
    public Entrant Entrant => entrant;

    public int Id => entrant.Id;

    public MatchSide Side => side;

    public Progress Progress { get; set; }

    public bool IsPlaying => Progress is Progress.Loading or Progress.Ready;

    public abstract void Tell(PvpPushType type, string content = "");

    /// <summary>The match has no more use for this client.</summary>
    /// <param name="isThrownOut">It may believe that it still takes part.</param>
    public abstract void Dismiss(bool isThrownOut);

    /// <summary>Lets a client that the server runs itself have its time.</summary>
    public virtual void Play(PvpMatch match) { }
}

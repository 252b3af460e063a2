namespace Yorunami.Server;

[Stored("Greetings")]
internal sealed class DueGreetings
{
    /// <summary>When each <see cref="Greeting"/> that the player has not seen yet fell due.</summary>
    [Time(TimeKind.Moment)]
    public Dictionary<string, long> Since { get; init; } = [];
}

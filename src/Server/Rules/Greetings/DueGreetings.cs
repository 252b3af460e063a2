namespace Yorunami.Server;

[Stored("Greetings")]
internal sealed class DueGreetings
{
    /// <summary>When each greeting fell due, by the name that <see cref="Greeting"/> gives it.</summary>
    [Time(TimeKind.Moment)]
    public Dictionary<string, long> Since { get; init; } = [];
}

using System.Security.Cryptography;
using System.Text;

namespace Yorunami.Server;

/// <summary>
/// The random seed of the city in which the townspeople live, and the time of its founding. Each store has a city of its own, for
/// which both are set once.
/// </summary>
internal sealed class City(Database database, ServerSettings settings, GameClock clock)
{
    private static readonly TimeSpan HeadStart = TimeSpan.FromDays(7);

    private int seed;

    public static Migration Table { get; } = new("city-1", "CREATE TABLE city (seed INTEGER NOT NULL, founded INTEGER NOT NULL)");

    /// <summary>
    /// When the city was founded: a week before the server first started, so that the first person finds a city that has lived.
    /// </summary>
    public long Founded { get; private set; }

    public void Open()
    {
        database.Execute(
            "INSERT INTO city SELECT $1, $2 WHERE NOT EXISTS (SELECT 1 FROM city)",
            settings.Seed ?? Random.Shared.Next(), clock.Before(HeadStart));
        (seed, Founded) = database.First<(int, long)>("SELECT seed, founded FROM city");
    }

    /// <summary>A random generator that draws the same numbers for the same words, however often the server is started.</summary>
    public Random GeneratorFor(string words) =>
        new(BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{seed} {words}"))));
}

using System.Security.Cryptography;
using System.Text;

namespace Yorunami.Server;

/// <summary>What is drawn once for a store and then stays.</summary>
internal sealed class City(Database database, ServerSettings settings, GameClock clock)
{
    private static readonly TimeSpan HeadStart = TimeSpan.FromDays(7);

    private int seed;

    public static Migration Table { get; } = new("city-1", "CREATE TABLE city (seed INTEGER NOT NULL, founded INTEGER NOT NULL)");

    /// <summary>A week before the server first started, so that the first person finds a city that has lived.</summary>
    public long Founded { get; private set; }

    public void Open()
    {
        database.Execute(
            "INSERT INTO city SELECT $1, $2 WHERE NOT EXISTS (SELECT 1 FROM city)",
            settings.Seed ?? Random.Shared.Next(), clock.After(-HeadStart));
        (seed, Founded) = database.First<(int, long)>("SELECT seed, founded FROM city");
    }

    /// <summary>For the same words it draws the same numbers, in every run of this city.</summary>
    public Random GeneratorFor(string words) =>
        new(BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{seed} {words}"))));
}

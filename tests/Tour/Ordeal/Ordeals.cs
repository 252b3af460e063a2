using System.Globalization;

namespace Yorunami.Tour;

/// <summary>Plays ordeals of at most two simulated hours, each with a seed of its own.</summary>
internal static class Ordeals
{
    private const double HoursASeed = 2;

    /// <summary>The ordeals that belong to a whole run of the tests.</summary>
    public static List<Job> OfTheCheck => Jobs(LongRun.IsOn ? 100 : 0.5);

    /// <summary>Plays ordeals in several processes, and prints what came of them.</summary>
    /// <param name="terms">How many simulated hours, and the first seed. Both may be left out.</param>
    /// <returns>The program's exit code.</returns>
    public static int Run(string[] terms)
    {
        var hours = terms is [var text, ..] ? double.Parse(text, CultureInfo.InvariantCulture) : HoursASeed;
        var firstSeed = terms is [_, var seed] ? int.Parse(seed) : 1;
        var tally = new Tally();
        Crew.Do(Jobs(hours, firstSeed), tally.Add);
        Console.WriteLine(tally.Summary);
        return tally.Failed > 0 ? 1 : 0;
    }

    /// <summary>Plays one ordeal in this process, and leaves what happened in a file.</summary>
    public static Verdict Undergo(int seed, double hours)
    {
        var name = $"seed {seed}";
        var file = Path.Combine(Verdict.Folder, $"ordeal.{seed}.txt");
        using var ordeal = new Ordeal(seed);
        try
        {
            ordeal.Play(TimeSpan.FromHours(hours));
            SafeFile.Write(file, string.Join('\n', ordeal.Chronicle));
            return new Verdict("ordeal", name, null, ordeal.Summary);
        }
        catch (Exception failure)
        {
            SafeFile.Write(file, string.Join('\n', [$"{failure}", "What happened before:", .. ordeal.Chronicle]));
            var replay = FormattableString.Invariant($"./check --ordeal {hours} {seed} replays it");
            var gist = Verdict.Gist(failure is InvalidOperationException ? failure.Message : $"{failure}");
            return new Verdict("ordeal", name, gist, $"{file}; {replay}");
        }
    }

    private static List<Job> Jobs(double hours, int firstSeed = 1)
    {
        List<Job> jobs = [];
        for (var seed = firstSeed; hours > 0; seed++)
        {
            jobs.Add(new Job(JobKind.Ordeal, $"ordeal {seed}") { Seed = seed, Hours = Math.Min(HoursASeed, hours) });
            hours -= HoursASeed;
        }

        return jobs;
    }
}

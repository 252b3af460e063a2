using System.Globalization;

namespace Yorunami.Tour;

/// <summary>Shares simulated hours out among ordeals of one seed each.</summary>
internal static class Ordeals
{
    private const double HoursASeed = 2;

    public static List<Job> OfTheCheck => Jobs(LongRun.IsOn ? 100 : 0.5);

    /// <param name="terms">The hours, and the first seed.</param>
    public static int Run(string[] terms)
    {
        var hours = terms is [var text, ..] ? double.Parse(text, CultureInfo.InvariantCulture) : HoursASeed;
        var tally = new Tally();
        Crew.Do(Jobs(hours, terms is [_, var seed] ? int.Parse(seed) : 1), tally.Add);
        Console.WriteLine(tally.Summary);
        return tally.Failed > 0 ? 1 : 0;
    }

    public static Verdict Undergo(int seed, double hours)
    {
        var (name, file) = ($"seed {seed}", Path.Combine(Verdict.Folder, $"ordeal.{seed}.txt"));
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

    private static List<Job> Jobs(double hours, int firstSeed = 1) =>
    [
        .. from n in Enumerable.Range(0, (int)Math.Ceiling(hours / HoursASeed))
           let share = Math.Min(HoursASeed, hours - n * HoursASeed)
           select new Job(JobKind.Ordeal, $"ordeal {firstSeed + n}") { Seed = firstSeed + n, Hours = share },
    ];
}

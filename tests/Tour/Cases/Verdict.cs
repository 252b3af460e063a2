namespace Yorunami.Tour;

/// <summary>What came of one case at one stop.</summary>
/// <param name="Failure">None where it passed.</param>
/// <param name="Files">What was left to look at.</param>
public sealed record Verdict(string Stop, string Case, string? Failure, string Files = "")
{
    private const int MostLines = 14;

    /// <summary>The paths of the requests that were forged here.</summary>
    public List<string> Forged { get; init; } = [];

    public static string Folder { get; } = Path.Combine(Folders.Artifacts, "tour");

    /// <summary>Runs a case. Logged errors fail it too; a failure leaves the screen's picture and its tree.</summary>
    /// <param name="faults">Returns what it has found wrong, or throws.</param>
    public static Verdict On(Visit visit, string name, Func<List<string>> faults)
    {
        var game = visit.Game;
        try
        {
            if (faults() is [_, ..] found) throw game.Failure(string.Join('\n', found));
            if (game.Server.Log.Errors.TryPeek(out var error)) throw game.Failure($"The server logged: {error}");
            game.DemandCleanLog();
            return new Verdict(visit.Stop.Name, name, null);
        }
        catch (Exception error)
        {
            var whole = error.Message.Contains(Journey.OutlineHeading) ? error.Message : game.Failure($"{error}").Message;
            var file = Path.Combine(Folder, $"{visit.Stop}.{name.TrimStart('/').Replace(' ', '-').Replace('/', '-')}");
            SafeFile.Write(file + ".txt", whole);
            game.Host.TakePicture(file + ".png");
            game.Host.Errors.Clear();
            return new Verdict(visit.Stop.Name, name, Gist(whole), $"{file}.png, .txt");
        }
    }

    internal static string Gist(string message) => string.Join('\n', message
        .Split(Journey.OutlineHeading)[0].TrimEnd().Split('\n')
        .Where(line => line != "Errors:" && !line.Contains("   at System.") && !line.Contains("   at Yorunami.Engine."))
        .Take(MostLines));
}

namespace Yorunami.Tour;

/// <summary>What came of one case at one stop.</summary>
/// <param name="Failure">What went wrong, or null if the case passed.</param>
/// <param name="Files">The files that the case has left to look at, as a line for the terminal.</param>
public sealed record Verdict(string Stop, string Case, string? Failure, string Files = "")
{
    private const int MostLines = 14;

    /// <summary>The paths of the requests that were forged in this case.</summary>
    public List<string> Forged { get; init; } = [];

    /// <summary>The folder in which failures leave their files.</summary>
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

    /// <summary>Runs a case in a new game, which is still before its first frame.</summary>
    /// <inheritdoc cref="On"/>
    public static Verdict InNewGame(Stop stop, string name, Func<Visit, List<string>> faults)
    {
        Verdict verdict = null!;
        Visit.Play(stop, visit => verdict = On(visit, name, () => faults(visit)));
        return verdict;
    }

    /// <summary>A failure's message without the screen's tree, the log, and the calls inside .NET and the engine.</summary>
    internal static string Gist(string message)
    {
        var lines = message.Split(Journey.OutlineHeading)[0].TrimEnd().Split('\n');
        var telling = lines.Where(line =>
            line != "Errors:" && !line.Contains("   at System.") && !line.Contains("   at Yorunami.Engine."));
        return string.Join('\n', telling.Take(MostLines));
    }
}

namespace Yorunami.Game;

/// <summary>The options of the command line. Each but --server is followed by its value.</summary>
internal static class Options
{
    public const string Server = "--server";

    private static readonly string[] WithValue = ["--profile", "--port", "--data", "--service", "--content", "--tool"];

    /// <summary>
    /// Returns the options' values by their names, such as "port" for --port. Where an option comes twice, its last value counts.
    /// </summary>
    /// <param name="arguments">The command line without --server.</param>
    /// <exception cref="FormatException">An option doesn't exist or has no value.</exception>
    public static Dictionary<string, string?> Read(IEnumerable<string> arguments)
    {
        var values = new Dictionary<string, string?>();
        var words = new Queue<string>(arguments.SelectMany(SplitAtEqualsSign));
        while (words.TryDequeue(out var option))
        {
            if (!WithValue.Contains(option))
                throw new FormatException($"There is no option '{option}'. There are {Server} {string.Join(' ', WithValue)}");
            if (!words.TryDequeue(out var value) || IsOption(value)) throw new FormatException($"{option} needs a value.");
            values[option[2..]] = value;
        }

        return values;
    }

    private static string[] SplitAtEqualsSign(string argument) => IsOption(argument) ? argument.Split('=', 2) : [argument];

    private static bool IsOption(string word) => word.StartsWith("--", StringComparison.Ordinal);
}

using System.Text.RegularExpressions;

namespace Yorunami.Content.Tests;

/// <summary>
/// A check of the game's real content and code. It collects all its findings, and reports each as "file(line): what is wrong".
/// </summary>
public abstract class ContentLint : ClientTest
{
    protected ContentLint() => ServedContent.Connect();

    protected static ContentTree Content { get; } = new(Path.Combine(Folders.Artifacts, "../src/Content"));

    /// <summary>Fails with all findings, if there are any.</summary>
    protected static void Report(IEnumerable<string> findings)
    {
        var all = findings.Distinct().Order().ToList();
        Assert.True(all.Count == 0, $"{all.Count} findings:\n{string.Join('\n', all)}");
    }

    /// <summary>Searches the client's code for a pattern.</summary>
    /// <returns>The first group of every match, with its place.</returns>
    protected static IEnumerable<(string Value, string Place)> InCode(string pattern) =>
        Matches(Content.Files("../Client", "*.cs"), pattern);

    /// <summary>The values of a class's constants that the client's code names, each with its place.</summary>
    protected static IEnumerable<(string Value, string Place)> ConstantsInUse(Type constants) =>
        InCode($@"\b{constants.Name}\.(\w+)").Select(use => ((string)constants.GetField(use.Value)!.GetValue(null)!, use.Place));

    /// <summary>Searches some files for a pattern, line by line.</summary>
    /// <returns>The first group of every match, with its place.</returns>
    protected static IEnumerable<(string Value, string Place)> Matches(IEnumerable<string> files, string pattern) =>
        from file in files
        from line in Content.ReadText(file).Split('\n').Index()
        from match in Regex.Matches(line.Item, pattern)
        select (match.Groups[1].Value, $"{file.Replace("../", "")}({line.Index + 1})");
}

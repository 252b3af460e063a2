using System.Text.RegularExpressions;

namespace Yorunami.Content.Tests;

/// <summary>A check of the game's real content. It collects all its findings and reports each as "file(line): what".</summary>
public abstract class ContentLint : ClientTest
{
    protected ContentLint() => ServedContent.Connect();

    protected static ContentTree Content { get; } = new(Path.Combine(Folders.Artifacts, "../src/Content"));

    protected static void Report(IEnumerable<string> findings)
    {
        var all = findings.Distinct().Order().ToList();
        Assert.True(all.Count == 0, $"{all.Count} findings:\n{string.Join('\n', all)}");
    }

    /// <summary>The first group of every match in the client's code, with its place.</summary>
    protected static IEnumerable<(string Value, string Place)> InCode(string pattern) =>
        Matches(Content.Files("../Client", "*.cs"), pattern);

    protected static IEnumerable<(string Value, string Place)> ConstantsInUse(Type constants) =>
        InCode($@"\b{constants.Name}\.(\w+)").Select(use => ((string)constants.GetField(use.Value)!.GetValue(null)!, use.Place));

    protected static IEnumerable<(string Value, string Place)> Matches(IEnumerable<string> files, string pattern) =>
        from file in files
        from line in Content.ReadText(file).Split('\n').Index()
        from match in Regex.Matches(line.Item, pattern)
        select (match.Groups[1].Value, $"{file.Replace("../", "")}({line.Index + 1})");
}

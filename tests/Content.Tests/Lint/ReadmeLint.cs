using System.Text.RegularExpressions;

namespace Yorunami.Content.Tests;

/// <summary>The links of the READMEs lead somewhere, and their example rows fit the tables.</summary>
public sealed class ReadmeLint : ContentLint
{
    private static IEnumerable<string> Pages => [.. Content.Files("", "README.md"), "../../README.md"];

    /// <summary>What has none of the signs . / # is no link, but shows how a page of help links to another.</summary>
    [Fact]
    public void EveryLinkLeadsSomewhere() => Report(
        from page in Pages
        from link in Matches([page], @"\]\(([^)]*[./#][^)]*)\)")
        where !link.Value.Contains("://") && !Exists(link.Value, page)
        select $"{link.Place}: {link.Value} leads nowhere");

    /// <summary>An example is a block that begins with "```csv TABLE".</summary>
    [Fact]
    public void EveryExampleRowFitsItsTable()
    {
        var block = new Regex(@"```csv (\S+)\n(.+?)\n *```", RegexOptions.Singleline);
        List<string> findings = [];
        foreach (var page in Pages)
        {
            foreach (Match example in block.Matches(Content.ReadText(page)))
            {
                var table = example.Groups[1].Value;
                var columns = Content.ReadText(table).Split('\n').First(line => !line.StartsWith('#'));
                var rows = example.Groups[2].Value.Split('\n').Select(row => row.Trim());
                var fault = Record.Exception(() => SourceRow.ReadAll(table, string.Join('\n', [columns, .. rows])));
                if (fault is not null) findings.Add($"{page}: the example for {table}: {fault.Message}");
            }
        }

        Report(findings);
    }

    private static bool Exists(string link, string page)
    {
        var (target, heading) = link.Split('#') is [var file, var anchor] ? (file, anchor) : (link, "");
        var path = target == "" ? page : Path.Combine(Path.GetDirectoryName(page)!, target);
        return Path.Exists(Content.FullPath(path)) && (heading == "" || HeadingsOf(path).Contains(heading));
    }

    // The headings of a page, as links name them: "What it doesn't do" is "what-it-doesnt-do".
    private static IEnumerable<string> HeadingsOf(string page) =>
        from heading in Matches([page], "^#+ (.+)$")
        select Regex.Replace(heading.Value.ToLowerInvariant(), @"[^\w -]", "").Replace(' ', '-');
}

/*
 * Searches the source text with regular expressions, without parsing it, and reports each match
 * with its place. Text in comments and strings therefore counts as well, and the patterns rely on
 * the usual layout of four spaces and one declaration per line.
 */
using System.Text.RegularExpressions;

namespace Yorunami.Content.Tests;

/// <summary>Rules for how all code is written that the compiler doesn't check.</summary>
public sealed class StyleLint : ContentLint
{
    private static IEnumerable<string> AllCode =>
        new[] { "..", "../../tests", "../../bench" }.SelectMany(folder => Content.Files(folder, "*.cs"));

    /// <summary>The length is the one that .editorconfig asks for, and which no analyser checks.</summary>
    [Fact]
    public void NoLineIsLongerThan130Characters() => Report(
        from line in Matches(AllCode, "^(.{131,})$")
        select $"{line.Place}: {line.Value.Length} characters");

    [Fact]
    public void TestNamesAreWrittenLikeThis()
    {
        var tests = Content.Files("../../tests", "*.cs");
        // Exactly four spaces stand before "public", so methods of nested classes are not looked
        // at. Nor are those that return anything but void or a plain Task.
        Report(
            from name in Matches(tests, @"^    public (?:async )?(?:void|Task) (\w*_\w*)\(")
            select $"{name.Place}: {name.Value} has an underscore");
    }

    [Fact]
    public void PrivateMembersAreExplainedByPlainComments()
    {
        // Attributes may stand between the comment and the member, on lines of their own or before
        // "private". Members that are private protected are let through.
        var summary = new Regex(@"///.*\n(?: *\[.*\]\n)* *(?:\[.*\] )?private (?!protected)");
        Report(
            from file in AllCode
            let code = Content.ReadText(file)
            from match in summary.Matches(code)
            let line = code.AsSpan(0, match.Index).Count('\n') + 1
            select $"{file.Replace("../", "")}({line}): a private member is explained by //, not by ///");
    }
}

using System.Globalization;
using System.Text.RegularExpressions;

namespace Yorunami.Protocol;

/// <summary>The guild line that announces a unit or a disc, by master id; the other id is -1.</summary>
public readonly partial record struct GuildNotice(int UnitId, int DiscId)
{
    public const int None = -1;

    /// <summary>The types of a guild message: what a member said, and a notice.</summary>
    public const int LineType = 11, NoticeType = 13;

    /// <summary>None unless the whole text has the form of a notice.</summary>
    public static GuildNotice? Read(string content) =>
        Form().Match(content) is { Success: true } match ? new(Number(match.Groups[1]), Number(match.Groups[2])) : null;

    public override string ToString() => FormattableString.Invariant($"unitID:{UnitId},discID:{DiscId}");

    private static int Number(Group digits) => int.Parse(digits.ValueSpan, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"\AunitID:(-?[0-9]{1,9}),discID:(-?[0-9]{1,9})\z")]
    private static partial Regex Form();
}

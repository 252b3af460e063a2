using System.Globalization;
using System.Text.RegularExpressions;

namespace Yorunami.Protocol;

/// <summary>
/// The announcement of a player's new unit or disc in the chat. One of the two ids is <see cref="None"/>. In a guild's chat the
/// announcement is sent as text.
/// </summary>
public readonly partial record struct GainNotice(int UnitId, int DiscId)
{
    public const int None = -1;

    /// <summary>The types of messages in a guild's chat: an ordinary line, and an announcement.</summary>
    public const int LineType = 11, NoticeType = 13;

    public static GainNotice? Read(string content) =>
        Form().Match(content) is { Success: true } match ? new(Number(match.Groups[1]), Number(match.Groups[2])) : null;

    public override string ToString() => FormattableString.Invariant($"unitID:{UnitId},discID:{DiscId}");

    private static int Number(Group digits) => int.Parse(digits.ValueSpan, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"\AunitID:(-?[0-9]{1,9}),discID:(-?[0-9]{1,9})\z")]
    private static partial Regex Form();
}

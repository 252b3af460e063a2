using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.RegularExpressions;

namespace Yorunami.Client;

/// <summary>The calls that the radio's page understands, written and read.</summary>
public static class PlayerScript
{
    public const string Play = "play();", Pause = "paused();";

    private const string UrlStart = "setUrl('", UrlEnd = "');", VolumeStart = "setVolume(", VolumeEnd = ");";

    /// <summary>The address is escaped, so nothing in it can end the call.</summary>
    public static string SetUrl(string address) => UrlStart + JavaScriptEncoder.Default.Encode(address) + UrlEnd;

    public static string SetVolume(float volume) => FormattableString.Invariant($"{VolumeStart}{volume}{VolumeEnd}");

    /// <summary>None for any other call.</summary>
    public static string? UrlIn(string script) =>
        Between(UrlStart, UrlEnd, script) is { } escaped ? Regex.Unescape(escaped) : null;

    /// <inheritdoc cref="UrlIn"/>
    public static float? VolumeIn(string script) => Between(VolumeStart, VolumeEnd, script) is { } number
        ? float.Parse(number, CultureInfo.InvariantCulture)
        : null;

    private static string? Between(string start, string end, string script) =>
        script.StartsWith(start, StringComparison.Ordinal) && script.EndsWith(end, StringComparison.Ordinal)
            ? script[start.Length..^end.Length]
            : null;
}

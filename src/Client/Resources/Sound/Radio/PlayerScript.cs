using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.RegularExpressions;

namespace Yorunami.Client;

/// <summary>
/// Writes and reads the calls that control the radio's player, such as "setVolume(0.5);". They are lines of a script, because
/// <see cref="MusicWebView"/> is used like a web page.
/// </summary>
public static class PlayerScript
{
    public const string Play = "play();", Pause = "paused();";

    private const string UrlStart = "setUrl('", UrlEnd = "');", VolumeStart = "setVolume(", VolumeEnd = ");";

    /// <summary>The call that loads a track. The address is escaped, so that nothing in it can end the call.</summary>
    public static string SetUrl(string address) => UrlStart + JavaScriptEncoder.Default.Encode(address) + UrlEnd;

    public static string SetVolume(float volume) => FormattableString.Invariant($"{VolumeStart}{volume}{VolumeEnd}");

    public static string? UrlIn(string script) =>
        // The script's escapes, such as "\u0027", are also those of regular expressions.
        Between(UrlStart, UrlEnd, script) is { } escaped ? Regex.Unescape(escaped) : null;

    public static float? VolumeIn(string script) =>
        Between(VolumeStart, VolumeEnd, script) is { } number ? float.Parse(number, CultureInfo.InvariantCulture) : null;

    private static string? Between(string start, string end, string script)
    {
        var isMatch = script.StartsWith(start, StringComparison.Ordinal) && script.EndsWith(end, StringComparison.Ordinal);
        return isMatch ? script[start.Length..^end.Length] : null;
    }
}

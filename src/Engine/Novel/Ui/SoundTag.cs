using System.Text.RegularExpressions;

namespace Yorunami.Engine;

/// <summary>Marks the parts of a text in the backlog that have a voice.</summary>
public static partial class SoundTag
{
    public static string Around(string text, string fileName) => $"<sound={fileName}>{text}</sound>";

    public static string Strip(string text) => Tagged().Replace(text, "$1");

    [GeneratedRegex("<sound=[^>]*>(.*?)</sound>", RegexOptions.Singleline)]
    private static partial Regex Tagged();
}

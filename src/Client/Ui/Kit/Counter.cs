using System.Globalization;

namespace Yorunami.Client;

/// <summary>A text with one or two numbers. Setting the same numbers in each frame costs nothing.</summary>
public sealed class Counter : Text
{
    private (int, int)? written;

    /// <summary>The text, with "{0}" and "{1}" in the place of the numbers.</summary>
    public string Format
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            written = null;
        }
    } = "{0:N0}";

    public void Show(int first, int second = 0)
    {
        if (written == (first, second)) return;
        written = (first, second);
        Value = string.Format(CultureInfo.InvariantCulture, Format, first, second);
    }
}

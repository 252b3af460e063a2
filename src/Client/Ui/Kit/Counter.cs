using System.Globalization;

namespace Yorunami.Client;

/// <summary>A text of one or two numbers that may be set in every frame: it is written anew only when they change.</summary>
public sealed class Counter : Text
{
    private (int, int)? written;

    public string Format { get; set; } = "{0:N0}";

    public void Show(int first, int second = 0)
    {
        if (written == (first, second)) return;
        written = (first, second);
        Value = string.Format(CultureInfo.InvariantCulture, Format, first, second);
    }
}

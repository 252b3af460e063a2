using System.Globalization;

namespace Yorunami.Client;

public static class ExTool
{
    public static int ToInt(this string? s, int def = 0) => int.TryParse(s, CultureInfo.InvariantCulture, out var value) ? value : def;

    public static Transform UIRect(this Component component) => component.Transform;
}

using System.Globalization;

namespace Yorunami.Client;

public static class ExTool
{
    /// <summary>
    /// Sets what a click on the button does. This replaces what was set before in code, but not the handlers of the template.
    /// </summary>
    public static void SetClickCall(this Button btn, Action act)
    {
        btn.Clicked.RemoveAll();
        btn.Clicked.Add(act);
    }

    public static int ToInt(this string? s, int def = 0) =>
        int.TryParse(s, CultureInfo.InvariantCulture, out var value) ? value : def;

    public static float ToFloat(this string? s, float def = 0) =>
        float.TryParse(s, CultureInfo.InvariantCulture, out var value) ? value : def;

    public static Transform UIRect(this Component component) => component.Transform;
}

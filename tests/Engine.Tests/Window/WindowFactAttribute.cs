namespace Yorunami.Engine.Tests;

/// <summary>
/// A test that opens a window and moves the mouse, which it may only do on the virtual screen that check provides.
/// </summary>
internal sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute()
    {
        if (Environment.GetEnvironmentVariable("YORUNAMI_VIRTUAL_SCREEN") != "1") Skip = "Needs the virtual screen of ./check";
    }
}

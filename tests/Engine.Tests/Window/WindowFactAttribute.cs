using System.Runtime.CompilerServices;

namespace Yorunami.Engine.Tests;

/// <summary>
/// Marks a test that opens a window and moves the mouse. It only runs on the virtual screen that <c>./check</c> provides.
/// </summary>
internal sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute([CallerFilePath] string? file = null, [CallerLineNumber] int line = -1) : base(file, line)
    {
        if (Environment.GetEnvironmentVariable("YORUNAMI_VIRTUAL_SCREEN") != "1") Skip = "Needs the virtual screen of ./check";
    }
}

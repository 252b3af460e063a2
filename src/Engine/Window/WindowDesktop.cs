/*
 * Connects the engine's desktop functions to the window library, the operating system and the
 * notification service. Clipboard and focus are asked for directly at each call, while the network
 * and the notification service are looked at through two checks, of which only the last answer is
 * read here. Notices are sent from a pool thread.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Net.NetworkInformation;
using Raylib_cs;

namespace Yorunami.Engine;

internal sealed class WindowDesktop : Desktop
{
    private readonly DesktopNotices notices;

    private readonly BackgroundCheck network, noticeService;

    public WindowDesktop(string programName)
    {
        // DesktopNotices reports a click on another thread, so raising the window is handed to the
        // host.
        notices = new DesktopNotices(programName, clicked: () => Host.Post(NativeWindow.Raise));
        network = new BackgroundCheck(() => Task.FromResult(IsAnyNetworkUp()));
        noticeService = new BackgroundCheck(notices.AreShown);
    }

    public override string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    public override bool IsNetworkReachable => network.LastAnswer;
    public override bool IsInFront => Raylib.IsWindowFocused();
    public override bool ShowsNotices => noticeService.LastAnswer;

    public override void Open(Uri address)
    {
        try
        {
            // The shell may start no new process and return null. Dispose only frees the handle;
            // the opened program runs on.
            Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Win32Exception error)
        {
            EngineLog.Warning($"No program opens {address}: {error.Message}");
        }
    }

    public override void ShowNotice(int id, string text) => Task.Run(() => notices.Show(id, text));

    public override void Dispose()
    {
        notices.Dispose();
        base.Dispose();
    }

    // The loopback network counts too, since the server may run on this machine. Its status is often "unknown" instead of "up".
    private static bool IsAnyNetworkUp() =>
        NetworkInterface.GetAllNetworkInterfaces().Any(each => each.OperationalStatus != OperationalStatus.Down);
}

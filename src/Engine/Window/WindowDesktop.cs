using System.ComponentModel;
using System.Diagnostics;
using System.Net.NetworkInformation;
using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>The real clipboard, network and browser.</summary>
internal sealed class WindowDesktop : Desktop
{
    private const int MillisecondsBetweenLooks = 2000;

    private volatile bool isReachable = true;
    private long nextLook;

    public override string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>Asked in every frame, while listing the interfaces takes milliseconds: this is the last look's answer.</summary>
    public override bool IsNetworkReachable
    {
        get
        {
            if (Environment.TickCount64 < nextLook) return isReachable;
            nextLook = Environment.TickCount64 + MillisecondsBetweenLooks;
            Task.Run(LookAtInterfaces);
            return isReachable;
        }
    }

    public override void Open(Uri address)
    {
        try
        {
            Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Win32Exception error)
        {
            EngineLog.Warning($"No program opens {address}: {error.Message}");
        }
    }

    // Loopback counts: the server may run on this machine.
    private void LookAtInterfaces() =>
        isReachable = NetworkInterface.GetAllNetworkInterfaces().Any(line => line.OperationalStatus != OperationalStatus.Down);
}

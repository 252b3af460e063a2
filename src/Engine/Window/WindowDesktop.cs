using System.ComponentModel;
using System.Diagnostics;
using System.Net.NetworkInformation;
using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>The real clipboard, network and browser.</summary>
internal sealed class WindowDesktop : Desktop
{
    public override string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>Loopback counts: the server may run on this machine.</summary>
    public override bool IsNetworkReachable =>
        NetworkInterface.GetAllNetworkInterfaces().Any(line => line.OperationalStatus != OperationalStatus.Down);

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
}

using System.Collections.Concurrent;
using Tmds.DBus.Protocol;

namespace Yorunami.Engine;

/// <summary>Shows notices through the notification service of a Linux desktop, if there is one.</summary>
/// <param name="clicked">Called when the player clicks a notice, on another thread than the main one.</param>
internal sealed class DesktopNotices(string programName, Action clicked) : IDisposable
{
    private const string Service = "org.freedesktop.Notifications", ServicePath = "/org/freedesktop/Notifications";
    private const string Interface = Service;
    private const string ClickAction = "default";

    private const int TimeChosenByDesktop = -1;

    // The connection stays open, since some desktops remove the notices of a program that has left.
    private readonly DBusConnection? bus =
        DBusAddress.Session is { } address ? new(new DBusConnectionOptions(address) { AutoConnect = true }) : null;

    private readonly ConcurrentDictionary<int, uint> serviceNumbersById = [];
    private readonly SemaphoreSlim turn = new(1);
    private IDisposable? watch;

    /// <summary>Whether there is a notification service. It may be running, or started by the first notice.</summary>
    public async Task<bool> AreShown()
    {
        if (bus is null) return false;
        try
        {
            if ((await bus.ListServicesAsync()).Contains(Service)) return true;
            return (await bus.ListActivatableServicesAsync()).Contains(Service);
        }
        catch (DBusExceptionBase)
        {
            return false;
        }
    }

    public async Task Show(int id, string text)
    {
        if (bus is null) return;
        await turn.WaitAsync();
        try
        {
            watch ??= await bus.WatchSignalAsync(
                Service, ServicePath, Interface, "ActionInvoked", (signal, _) => signal.GetBodyReader().ReadUInt32(), OnClicked,
                ObserverFlags.None, emitOnCapturedContext: false);

            // The service's number 0 stands for no notice: then nothing is replaced.
            var message = NotifyMessage(serviceNumbersById.GetValueOrDefault(id), text);
            serviceNumbersById[id] = await bus.CallMethodAsync(message, (reply, _) => reply.GetBodyReader().ReadUInt32(), null);
        }
        catch (DBusExceptionBase)
        {
            // The service has just ended, so this notice is lost. AreShown finds out whether later ones can be shown.
        }
        finally
        {
            turn.Release();
        }
    }

    public void Dispose()
    {
        watch?.Dispose();
        bus?.Dispose();
        turn.Dispose();
    }

    // Called for the notices of all programs.
    private void OnClicked(Notification<uint> signal)
    {
        if (signal.HasValue && serviceNumbersById.Values.Contains(signal.Value)) clicked();
    }

    private MessageBuffer NotifyMessage(uint replaced, string text)
    {
        // The last text of the header gives the types of the arguments that follow, with a letter for each.
        using var writer = bus!.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, ServicePath, Interface, "Notify", "susssasa{sv}i");
        writer.WriteString(programName);
        writer.WriteUInt32(replaced);
        writer.WriteString(""); // No icon
        writer.WriteString(programName); // The heading
        writer.WriteString(text.Replace("&", "&amp;").Replace("<", "&lt;")); // The service would read markup in the text.
        writer.WriteArray(new[] { ClickAction, "" }); // No buttons, only the notice itself
        writer.WriteDictionary(new Dictionary<string, VariantValue>()); // No hints
        writer.WriteInt32(TimeChosenByDesktop);
        return writer.CreateMessage();
    }
}

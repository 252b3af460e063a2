using System.Collections.Concurrent;
using Tmds.DBus.Protocol;

namespace Yorunami.Engine;

/// <summary>The notification service of a desktop session. Without one nothing is shown, and nobody waits for it.</summary>
/// <param name="clicked">The player has clicked a notice. It is called on a thread of the bus.</param>
internal sealed class DesktopNotices(string programName, Action clicked) : IDisposable
{
    private const string Service = "org.freedesktop.Notifications", ServicePath = "/org/freedesktop/Notifications";
    private const string ClickAction = "default";
    private const int UsualTime = -1;

    // Kept open: some desktops take back the notices of a program that leaves the bus.
    private readonly DBusConnection? bus =
        DBusAddress.Session is { } address ? new(new DBusConnectionOptions(address) { AutoConnect = true }) : null;

    private readonly ConcurrentDictionary<int, uint> shown = [];
    private readonly SemaphoreSlim turn = new(1);
    private IDisposable? watch;

    /// <summary>Also one that the session would only start for a notice.</summary>
    public async Task<bool> AreShown()
    {
        try
        {
            return bus is not null
                && ((await bus.ListServicesAsync()).Contains(Service) || (await bus.ListActivatableServicesAsync()).Contains(Service));
        }
        catch (DBusExceptionBase)
        {
            return false;
        }
    }

    /// <summary>Takes the place of the last notice of that id.</summary>
    public async Task Show(int id, string text)
    {
        if (bus is null) return;
        await turn.WaitAsync();
        try
        {
            watch ??= await bus.WatchSignalAsync(
                Service, ServicePath, Service, "ActionInvoked", (signal, _) => signal.GetBodyReader().ReadUInt32(), OnClicked,
                ObserverFlags.None, emitOnCapturedContext: false);
            var message = Notify(shown.GetValueOrDefault(id), text);
            shown[id] = await bus.CallMethodAsync(message, (reply, _) => reply.GetBodyReader().ReadUInt32(), null);
        }
        catch (DBusExceptionBase)
        {
            // The service has just gone. The next look says so.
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

    // Every program on the bus hears of every click.
    private void OnClicked(Notification<uint> signal)
    {
        if (signal.HasValue && shown.Values.Contains(signal.Value)) clicked();
    }

    private MessageBuffer Notify(uint replaced, string text)
    {
        using var writer = bus!.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, ServicePath, Service, "Notify", "susssasa{sv}i");
        writer.WriteString(programName);
        writer.WriteUInt32(replaced);
        writer.WriteString(""); // No icon
        writer.WriteString(programName);
        writer.WriteString(text.Replace("&", "&amp;").Replace("<", "&lt;")); // The text may hold markup.
        writer.WriteArray(new[] { ClickAction, "" }); // No buttons, only the notice itself
        writer.WriteDictionary(new Dictionary<string, VariantValue>());
        writer.WriteInt32(UsualTime);
        return writer.CreateMessage();
    }
}

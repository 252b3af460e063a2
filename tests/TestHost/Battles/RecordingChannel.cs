namespace Yorunami.TestHost;

/// <summary>
/// Stands in for the PVP connection and records what the client sends: a word for each message, then a space and the details.
/// </summary>
public sealed class RecordingChannel : Component, IPvpChannel
{
    public List<string> Sent { get; } = [];

    /// <summary>
    /// The server's pushes that the client has yet to read. As on a real connection, it reads one in each frame.
    /// </summary>
    public Queue<string> Unread { get; } = [];

    /// <summary>Raises the event by which the client hears of a push from the server.</summary>
    public static void Push(string eventType, string content = "") =>
        EngineEventManager.Post(eventType, new MessageEntity { ReceiveMessage = content });

    public void SendReady(PVPUserData player) => Sent.Add($"ready {player.playerId}");

    public void RequestTurn(PVPUserData player) => Sent.Add("turn");

    public void DropTurn(PVPUserData player) => Sent.Add("drop");

    public void SendFinish(PVPUserData player) => Sent.Add("finish");

    public void Close() => Sent.Add("close");

    public void SendCommand(PVPUserData player, string command) => Sent.Add($"command {command}");

    protected override void OnFrame()
    {
        if (!Unread.TryDequeue(out var push)) return;

        var words = push.Split(' ', 2);
        Push(words[0], words.ElementAtOrDefault(1) ?? "");
    }
}

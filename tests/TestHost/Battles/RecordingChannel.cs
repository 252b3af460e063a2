namespace Yorunami.TestHost;

/// <summary>Takes the PVP connection's place: keeps what the client sends, as a word and what goes with it.</summary>
public sealed class RecordingChannel : Component, IPvpChannel
{
    public List<string> Sent { get; } = [];

    /// <summary>Pushes that wait as on a real connection: one is read in each frame, after its fixed steps.</summary>
    public Queue<string> Unread { get; } = [];

    /// <summary>Raises the event of a server's push.</summary>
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
        if (Unread.TryDequeue(out var push) && push.Split(' ', 2) is var words) Push(words[0], words.ElementAtOrDefault(1) ?? "");
    }
}

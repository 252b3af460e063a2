namespace Yorunami.Client;

/// <summary>A seat's end of the PVP connection.</summary>
internal sealed class SeatChannel : Component, IPvpChannel
{
    public List<SeatWord> Said { get; } = [];

    public IReadOnlyList<(PvpPushType Type, string Content)> Unread { get; set; } = [];

    /// <summary>The server waits for nobody who has left, so a word for the partner is left out.</summary>
    public void SendReady(PVPUserData player)
    {
        if (!player.isEscape) Said.Add(new(SeatWordKind.Ready));
    }

    public void RequestTurn(PVPUserData player) => Said.Add(new(SeatWordKind.Turn));

    public void DropTurn(PVPUserData player) => Said.Add(new(SeatWordKind.Drop));

    public void SendCommand(PVPUserData player, string command) => Said.Add(new(SeatWordKind.Command, command));

    // The verdict says it.
    public void SendFinish(PVPUserData player) { }

    public void Close() { }

    protected override void OnFrame()
    {
        for (var i = 0; i < Unread.Count; i++)
            EngineEventManager.Post(EventOf(Unread[i].Type), new MessageEntity { ReceiveMessage = Unread[i].Content });
        Unread = [];
    }

    private static string EventOf(PvpPushType type) => type switch
    {
        PvpPushType.AllReady => EngineEventType.PVP_BATTLE_IS_READY,
        PvpPushType.Turn => EngineEventType.PVP_BATTLE_TURN,
        PvpPushType.Command => EngineEventType.PVP_BATTLE_COMMAND,
        PvpPushType.Escape => EngineEventType.PVP_BATTLE_ESCAPE,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "No push of a running match."),
    };
}

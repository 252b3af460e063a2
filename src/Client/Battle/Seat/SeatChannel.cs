namespace Yorunami.Client;

/// <summary>A seat's PVP connection, in memory: it collects what the battle sends, and gives it the server's pushes.</summary>
internal sealed class SeatChannel : Component, IPvpChannel
{
    /// <summary>What the battle has sent in the present step.</summary>
    public List<SeatWord> Said { get; } = [];

    /// <summary>The server's pushes that the battle gets in its next frame.</summary>
    public IReadOnlyList<(PvpPushType Type, string Content)> Unread { get; set; } = [];

    /// <summary>
    /// Tells the server that the seat's player is ready. The battle also reports a partner who has left as ready. That isn't
    /// passed on, because the server doesn't wait for them.
    /// </summary>
    public void SendReady(PVPUserData player)
    {
        if (!player.isEscape) Said.Add(new(SeatWordKind.Ready));
    }

    public void RequestTurn(PVPUserData player) => Said.Add(new(SeatWordKind.Turn));

    public void DropTurn(PVPUserData player) => Said.Add(new(SeatWordKind.Drop));

    public void SendCommand(PVPUserData player, string command) => Said.Add(new(SeatWordKind.Command, command));

    // The seat's verdict tells the server that the match is over.
    public void SendFinish(PVPUserData player) { }

    public void Close() { }

    protected override void OnFrame()
    {
        // A loop by position allocates nothing, and this runs in every frame.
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

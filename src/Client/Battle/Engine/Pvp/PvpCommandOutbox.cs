namespace Yorunami.Client;

/// <summary>
/// The commands that have run here and must reach the others, in order. While the connection is down they are kept and
/// sent again; when it stays down the match is given up, since the clients would no longer fight the same battle.
/// </summary>
public sealed class PvpCommandOutbox : Component
{
    private const double Patience = 5;

    private readonly Queue<string> commands = new();
    private double? downSince;

    public IPvpChannel Channel { get; set; } = null!;

    public PVPUserData Sender { get; set; } = null!;

    public void Send(string command)
    {
        commands.Enqueue(command);
        Flush();
    }

    protected override void OnFrame()
    {
        Flush();
        if (Clock.RealTime - downSince > Patience)
        {
            Enabled = false;
            BattleManage.Running.gamePause = true;
            Channel.GiveUp();
        }
    }

    private void Flush()
    {
        while (commands.TryPeek(out var command) && Channel.TrySendCommand(Sender, command)) commands.Dequeue();
        downSince = commands.Count > 0 ? downSince ?? Clock.RealTime : null;
    }
}

namespace Yorunami.Bench;

/// <summary>
/// The longest time that a chat line takes to reach all fifty players in a room. The baseline sends a few bytes through each of
/// their sockets.
/// </summary>
internal sealed class ChatLineIntoAFullRoom : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(50);

    public override double Ours()
    {
        using var room = new FullChatRoom();
        return room.SlowestLine(deaf: 0);
    }

    public override double Baseline()
    {
        using var room = new FullChatRoom();
        return room.SlowestProbe();
    }
}

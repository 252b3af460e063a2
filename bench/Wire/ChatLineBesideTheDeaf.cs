namespace Yorunami.Bench;

/// <summary>
/// The longest time that a chat line takes to reach everybody in a full room, while three clients there read nothing. The
/// baseline is a room in which all read.
/// </summary>
internal sealed class ChatLineBesideTheDeaf : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(50);

    public override double Ours() => SlowestLine(deaf: 3);

    public override double Baseline() => SlowestLine(deaf: 0);

    private static double SlowestLine(int deaf)
    {
        using var room = new FullChatRoom();
        return room.SlowestLine(deaf);
    }
}

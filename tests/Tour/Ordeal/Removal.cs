namespace Yorunami.Tour;

/// <summary>A player moves to another profile of the machine, with a purchase open in the old one.</summary>
internal static class Removal
{
    /// <returns>What was done, for the chronicle.</returns>
    public static string MoveOut(this PlayersDevice device, TestServer server, Random random)
    {
        var (order, code, buysFirst) = ("", "", random.Next(2) == 0);
        Action[] steps = [Buy, () => code = server.IssueHandover(device.Account), Buy];
        foreach (var step in buysFirst ? steps[..2] : steps[1..]) step();
        device.MoveTo(server.TakeOver(device.Account, code));
        return $"handovers: with an open order ({order}), bought {(buysFirst ? "before" : "after")} the code was issued";

        void Buy() => order = device.Orders.Leave(server, device.Account, random);
    }
}

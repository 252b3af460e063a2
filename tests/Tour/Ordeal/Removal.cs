namespace Yorunami.Tour;

/// <summary>Hands a player's account over to another profile of the same machine.</summary>
internal static class Removal
{
    /// <summary>Moves the player to a new profile, while an order is open in the old one.</summary>
    /// <returns>What was done, for the chronicle.</returns>
    public static string MoveOut(this PlayersDevice device, TestServer server, Random random)
    {
        var buysFirst = random.Next(2) == 0;
        var order = buysFirst ? Buy() : "";
        var code = server.IssueHandover(device.Account);
        if (!buysFirst) order = Buy();
        device.MoveTo(server.TakeOver(device.Account, code));
        return $"handovers: with an open order ({order}), bought {(buysFirst ? "before" : "after")} the code was issued";

        string Buy() => device.Orders.Leave(server, device.Account, random);
    }
}

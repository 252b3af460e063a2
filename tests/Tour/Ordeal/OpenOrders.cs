using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>A player's orders in the practice store, which lie in any profile of the machine until they are delivered.</summary>
internal sealed class OpenOrders(string profileFolder, int playerId)
{
    private const string Product = "yorunami.crystals.120", Ending = ".receipt";
    private const int MostSittings = 6;

    private readonly HashSet<string> promised = [];
    private readonly Dictionary<string, int> sittings = [];

    /// <summary>Leaves an order as an earlier run would have: accepted by the server or just written, or damaged.</summary>
    /// <returns>What it did.</returns>
    public string Leave(TestServer server, PreparedAccount account, Random random, bool isSound = true)
    {
        var receipt = StoreReceipt.ForNewOrder(
            Product, playerId, server.Now.ToUnixTimeMilliseconds(), server.Settings.Service.Common.StoreKey);
        var (order, text, isAccepted) = (receipt.Contents!.OrderId, receipt.Write(), isSound && random.Next(2) == 0);
        SafeFile.Write(
            Path.Combine(profileFolder, "store", $"{playerId}", order + Ending), isSound ? text : text[..(text.Length / 2)]);
        if (isSound) promised.Add(order);
        if (!isAccepted) return isSound ? "a sound one" : "a damaged one";

        using var client = new BareClient(server);
        client.LogIn(playerId, account.Code);
        client.Demand(ApiPaths.ORDER_AHEAD, new { playerId, signature = receipt.Signature, signedData = receipt.Json });
        return "one that was accepted";
    }

    /// <summary>Whatever was promised is delivered, and no order stands in the way for ever.</summary>
    public void DemandProgress(TestServer server)
    {
        var files = Directory.GetFiles(Path.GetDirectoryName(profileFolder)!, "*" + Ending, SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(Path.GetDirectoryName(file)) == $"{playerId}").ToList();
        foreach (var file in files)
        {
            sittings[file] = sittings.GetValueOrDefault(file) + 1;
            if (sittings[file] > MostSittings) throw new InvalidOperationException($"{file} is still there");
        }

        promised.UnionWith(Ids(isOpen: 1));
        promised.ExceptWith(Ids(isOpen: 0));
        if (promised.FirstOrDefault(id => !files.Exists(file => file.Contains(id))) is { } lost)
            throw new InvalidOperationException($"The order {lost} is gone, but was never credited");

        List<string> Ids(int isOpen) => server.Do(() =>
            server.Get<Database>().Rows<string>("SELECT id FROM orders WHERE player = $1 AND is_open = $2", playerId, isOpen));
    }
}

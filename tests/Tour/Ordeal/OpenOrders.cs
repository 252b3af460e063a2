using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>
/// A player's open orders from the practice store. Their receipts lie in any profile of the machine until they are delivered.
/// </summary>
internal sealed class OpenOrders(string profileFolder, int playerId)
{
    private const string Product = "yorunami.crystals.120", Ending = ".receipt";
    private const int MostSittings = 6;

    // The ids of the orders that must still be delivered.
    private readonly HashSet<string> promised = [];

    // How often each receipt was still there after a sitting.
    private readonly Dictionary<string, int> sittings = [];

    /// <summary>
    /// Leaves the receipt of an open order, as an earlier run of the game would have: sound or damaged, and the server may have
    /// accepted the order already.
    /// </summary>
    /// <returns>Which of these it was.</returns>
    public string Leave(TestServer server, PreparedAccount account, Random random, bool isSound = true)
    {
        var receipt = StoreReceipt.ForNewOrder(
            Product, playerId, server.Now.ToUnixTimeMilliseconds(), server.Settings.Service.Common.StoreKey);
        var order = receipt.UnverifiedOrder!.OrderId;
        var file = Path.Combine(profileFolder, "store", $"{playerId}", order + Ending);
        var text = receipt.Write();
        if (!isSound)
        {
            SafeFile.Write(file, text[..(text.Length / 2)]);
            return "a damaged one";
        }

        SafeFile.Write(file, text);
        promised.Add(order);
        var isAccepted = random.Next(2) == 0;
        if (!isAccepted) return "a sound one";

        using var client = new BareClient(server);
        client.LogIn(playerId, account.Code);
        client.Demand(ApiPaths.ORDER_AHEAD, new { playerId, signature = receipt.Signature, signedData = receipt.Json });
        return "one that was accepted";
    }

    /// <summary>Fails if a promised order is gone without being credited, or if a receipt stays for too many sittings.</summary>
    public void DemandProgress(TestServer server)
    {
        var files = Directory.GetFiles(Path.GetDirectoryName(profileFolder)!, "*" + Ending, SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(Path.GetDirectoryName(file)) == $"{playerId}").ToList();
        foreach (var file in files)
        {
            sittings[file] = sittings.GetValueOrDefault(file) + 1;
            if (sittings[file] > MostSittings) throw new InvalidOperationException($"{file} is still there");
        }

        // Those that the server has accepted but not credited, without those that it has.
        promised.UnionWith(Ids(isOpen: 1));
        promised.ExceptWith(Ids(isOpen: 0));
        var lost = promised.FirstOrDefault(id => !files.Exists(file => file.Contains(id)));
        if (lost is not null) throw new InvalidOperationException($"The order {lost} is gone, but was never credited");

        List<string> Ids(int isOpen) => server.Do(() =>
            server.Get<Database>().Rows<string>("SELECT id FROM orders WHERE player = $1 AND is_open = $2", playerId, isOpen));
    }
}

using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>Orders of the practice store that an earlier run has left on a device, sound or damaged.</summary>
internal sealed class OpenOrders(string dataFolder, int playerId)
{
    private const string Product = "yorunami.crystals.120";
    private const int MostSittings = 6;

    private readonly string file = Path.Combine(dataFolder, "store", $"{playerId}", Product + ".receipt");
    private string? orderId;
    private int sittings;

    /// <returns>What it did.</returns>
    public string Leave(TestServer server, bool isSound)
    {
        if (File.Exists(file)) return "one is there already";
        var key = server.Settings.Service.Common.StoreKey;
        var receipt = StoreReceipt.ForNewOrder(Product, playerId, server.Now.ToUnixTimeMilliseconds(), key);
        var text = receipt.Write();
        SafeFile.Write(file, isSound ? text : text[..(text.Length / 2)]);
        (orderId, sittings) = (isSound ? receipt.Verify(key)!.OrderId : null, 0);
        return isSound ? "a sound one" : "a damaged one";
    }

    /// <summary>An order is credited, or taken back; none stands in the way for ever.</summary>
    public void DemandProgress(TestServer server)
    {
        if (File.Exists(file))
        {
            if (++sittings > MostSittings) throw new InvalidOperationException($"{file} is still there");
        }
        else if (orderId is { } id && !server.Do(() => server.Get<Database>().Exists("SELECT 1 FROM orders WHERE id = $1", id)))
        {
            throw new InvalidOperationException($"The order {id} is gone, but was never credited");
        }
        else
        {
            orderId = null;
        }
    }
}

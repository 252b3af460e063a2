namespace Yorunami.Client;

/// <summary>
/// The open orders of a player in the practice store. Each order is a file with its receipt, in the profile in which the player
/// has bought. The files of all profiles are read, since the account may be played in another profile later.
/// </summary>
public sealed class OrderBook(int playerId, string playerName)
{
    private const string Ending = ".receipt";

    private readonly HostOptions options = Host.Current.Options;
    public string Folder => FolderIn(options.ProfileFolder);

    public List<StoreProduct> ReadOpen()
    {
        List<StoreProduct> orders = [];
        ForEachFile(file =>
        {
            var receipt = File.ReadAllText(file);
            var contents = StoreReceipt.Read(receipt)?.UnverifiedOrder;
            if (contents is null)
            {
                // A receipt that can't be read is taken for this player's, so that the player is told of it. Its product isn't
                // known, so the name of the file stands in the place of the product's id.
                orders.Add(new StoreProduct(Path.GetFileName(file), receipt: receipt));
                return;
            }

            // The folder has the player's id as its name. But a server that has lost its data gives the same ids to others.
            if (contents.IsOf(playerId, playerName)) orders.Add(new StoreProduct(contents.ProductId, receipt: receipt));
        });
        return orders;
    }

    /// <summary>Stores an order for a product. Returns the product with its receipt, or null if storing has failed.</summary>
    /// <param name="key">The key with which the receipt is signed.</param>
    public StoreProduct? Place(StoreProduct product, string key)
    {
        var receipt = StoreReceipt.ForNewOrder(product.id, playerId, DateTimeExtension.CurrentTimeMillis(), key, playerName);
        var order = product with { receipt = receipt.Write() };
        var file = Path.Combine(Folder, receipt.UnverifiedOrder!.OrderId + Ending);
        var isStored = Try(() => SafeFile.WriteDurably(file, order.receipt));
        return isStored ? order : null;
    }

    public void Close(StoreProduct order) => TakeAway(order, File.Delete);

    /// <summary>Closes an order that can't be delivered. Its receipt is kept beside the others, under another name.</summary>
    public void SetAside(StoreProduct order) =>
        TakeAway(order, file => File.Move(file, file + ".cancelled", overwrite: true));

    private static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"The store's orders: {error.Message}");
            return false;
        }
    }

    private string FolderIn(string profile) => Path.Combine(profile, "store", $"{playerId}");

    private void TakeAway(StoreProduct order, Action<string> move) => ForEachFile(file =>
    {
        if (File.ReadAllText(file) == order.receipt) move(file);
    });

    // Each folder and each file is tried by itself, so that a broken one doesn't hide the others.
    private void ForEachFile(Action<string> work)
    {
        List<string> files = [];
        foreach (var folder in options.AllProfileFolders.Select(FolderIn).Where(Directory.Exists))
            Try(() => files.AddRange(Directory.GetFiles(folder, "*" + Ending)));
        foreach (var file in files.Order()) Try(() => work(file));
    }
}

namespace Yorunami.Client;

/// <summary>
/// A player's open orders in the practice store, a file for each, which holds the receipt. They go where the account goes: an
/// order is written into the profile that buys, and found from all profiles of the machine.
/// </summary>
public sealed class OrderBook(int playerId, string playerName)
{
    private const string Ending = ".receipt";

    private readonly HostOptions options = Host.Current.Options;

    public string Folder => FolderIn(options.ProfileFolder);

    public List<StoreProduct> Open()
    {
        List<StoreProduct> orders = [];
        ForEachFile(file =>
        {
            var receipt = File.ReadAllText(file);
            var order = StoreReceipt.Read(receipt)?.Contents;

            // What can't be read is nobody else's.
            if (order?.IsOf(playerId, playerName) ?? true)
                orders.Add(new(order?.ProductId ?? Path.GetFileName(file), receipt: receipt));
        });
        return orders;
    }

    /// <returns>With its receipt; none unless that is on the disk.</returns>
    public StoreProduct? Place(StoreProduct product, string key)
    {
        var receipt = StoreReceipt.ForNewOrder(product.id, playerId, DateTimeExtension.CurrentTimeMillis(), key, playerName);
        var order = product with { receipt = receipt.Write() };
        var file = Path.Combine(Folder, receipt.Contents!.OrderId + Ending);
        return Try(() => SafeFile.Keep(file, order.receipt)) ? order : null;
    }

    public void Close(StoreProduct order) => TakeAway(order, File.Delete);

    /// <summary>Nothing is open any more, but the receipt stays beside the others.</summary>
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

    // One that can't be read keeps nobody from the others.
    private void ForEachFile(Action<string> work)
    {
        List<string> files = [];
        foreach (var folder in options.AllProfileFolders.Select(FolderIn).Where(Directory.Exists))
            Try(() => files.AddRange(Directory.GetFiles(folder, "*" + Ending)));
        foreach (var file in files.Order()) Try(() => work(file));
    }
}

namespace Yorunami.Client;

/// <summary>
/// A player's open orders in the practice store, one file for each product, which holds the receipt. They go where the account
/// goes: an order is written into the profile that buys, and found from all profiles of the machine.
/// </summary>
public sealed class OrderBook(int playerId, string playerName)
{
    private const string Ending = ".receipt";

    private readonly HostOptions options = Host.Current.Options;

    public string Folder => FolderIn(options.DataFolder);

    public List<StoreProduct> Open()
    {
        List<StoreProduct> orders = [];
        ForEachFile(file =>
        {
            if (Read(file) is var order && IsOurs(order)) orders.Add(order);
        });
        return orders;
    }

    /// <returns>With the receipt of a new order. It is open once it has been written.</returns>
    public StoreProduct NewOrder(StoreProduct product, string key) => product with
    {
        receipt = StoreReceipt.ForNewOrder(product.id, playerId, DateTimeExtension.CurrentTimeMillis(), key, playerName).Write(),
    };

    /// <summary>Says whether it is on the disk.</summary>
    public bool Write(StoreProduct order) =>
        Try(() => SafeFile.Keep(Path.Combine(Folder, Uri.EscapeDataString(order.id) + Ending), order.receipt));

    public void Close(StoreProduct order) => TakeAway(order, File.Delete);

    /// <summary>Nothing is open any more, but the receipt stays beside the others.</summary>
    public void SetAside(StoreProduct order) =>
        TakeAway(order, file => File.Move(file, file + ".cancelled", overwrite: true));

    private static StoreProduct Read(string file) =>
        new(Uri.UnescapeDataString(Path.GetFileNameWithoutExtension(file)), receipt: File.ReadAllText(file));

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

    // What can't be read is nobody else's.
    private bool IsOurs(StoreProduct order) =>
        StoreReceipt.Read(order.receipt)?.Contents?.IsOf(playerId, playerName) ?? true;

    private string FolderIn(string profile) => Path.Combine(profile, "store", $"{playerId}");

    private void TakeAway(StoreProduct order, Action<string> move) => ForEachFile(file =>
    {
        if (Read(file) == order) move(file);
    });

    // Another game may play the same account, and take an order away at any moment.
    private void ForEachFile(Action<string> work)
    {
        List<string> files = [];
        foreach (var folder in options.AllDataFolders.Select(FolderIn).Where(Directory.Exists))
            Try(() => files.AddRange(Directory.GetFiles(folder, "*" + Ending)));
        foreach (var file in files.Order()) Try(() => work(file));
    }
}

namespace Yorunami.Client;

/// <summary>A player's open orders in the practice store: one file for each product, which holds the receipt.</summary>
public sealed class OrderBook(int playerId)
{
    private const string Ending = ".receipt";

    public int PlayerId => playerId;

    public string Folder { get; } = Path.Combine(Host.Current.Options.DataFolder, "store", $"{playerId}");

    public List<StoreProduct> Open()
    {
        List<StoreProduct> orders = [];
        string[] files = [];
        if (Directory.Exists(Folder)) Try(() => files = Directory.GetFiles(Folder, "*" + Ending));
        foreach (var file in files.Order()) Try(() => orders.Add(Read(file)));
        return orders;
    }

    /// <summary>Says whether it is on the disk.</summary>
    public bool Write(StoreProduct order) => Try(() => SafeFile.Keep(FileOf(order), order.receipt));

    public void Close(StoreProduct order)
    {
        if (Open().Contains(order)) Try(() => File.Delete(FileOf(order)));
    }

    /// <summary>Nothing is open any more, but the receipt stays beside the others.</summary>
    public void SetAside(StoreProduct order)
    {
        if (Open().Contains(order)) Try(() => File.Move(FileOf(order), FileOf(order) + ".cancelled", overwrite: true));
    }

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

    private string FileOf(StoreProduct order) => Path.Combine(Folder, Uri.EscapeDataString(order.id) + Ending);
}

using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>One player's machine through a whole ordeal.</summary>
internal sealed class PlayersDevice : IDisposable
{
    private readonly Installation machine;
    private readonly Dictionary<string, string> damaged = [];
    private Dictionary<string, byte[]> frozen = [];

    public PlayersDevice(TestServer server, string name)
    {
        Installation = machine = new Installation(server);
        Account = server.Prepare(Prepared.MidGame, name: name);
        Orders = new OpenOrders(Installation.ProfileFolder, Account.PlayerId);
        server.Change(Account.PlayerId, player =>
        {
            player.State<Spending>().Birthday = new DateOnly(1999, 4, 12);
            server.Get<Ledger>().Open(player);
        });
    }

    public Installation Installation { get; private set; }
    public PreparedAccount Account { get; private set; }
    public OpenOrders Orders { get; }

    /// <summary>The names of those that the game has not replaced yet.</summary>
    public string[] DamagedFiles =>
        [.. damaged.Where(each => ContentOf(each.Key) == each.Value).Select(each => Path.GetFileName(each.Key))];

    // The downloads are links into the server's folder.
    private List<string> OwnFiles => [.. AllFiles.Where(file => new FileInfo(file).LinkTarget is null)];

    private List<string> AllFiles =>
        [.. Directory.EnumerateFiles(Installation.ProfileFolder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];

    /// <summary>Goes on playing in a new profile.</summary>
    public void MoveTo(PreparedAccount account)
    {
        (Installation, Account) = (new Installation(neighbour: machine), account);
        damaged.Clear();
        Installation.Play(game => game.Install(account));
    }

    /// <summary>The moment of a kill: <see cref="Thaw"/> takes back whatever the program writes while it ends.</summary>
    public void Freeze() =>
        frozen = OwnFiles.Where(file => new FileInfo(file).Length < 200_000).ToDictionary(file => file, File.ReadAllBytes);

    public void Thaw()
    {
        foreach (var (file, bytes) in frozen)
            if (!File.Exists(file) || !File.ReadAllBytes(file).SequenceEqual(bytes)) File.WriteAllBytes(file, bytes);
        frozen.Clear();
    }

    /// <returns>What it did.</returns>
    public string Damage(Random random)
    {
        var files = (random.Next(3) == 0 ? AllFiles : OwnFiles).FindAll(file => !IsLeftAlone(file));
        var file = files[random.Next(files.Count)];
        var bytes = File.ReadAllBytes(file);
        var harm = random.GetItems(["lost", "emptied", "cut", "garbled"], 1)[0];
        File.Delete(file);
        if (harm == "garbled") random.NextBytes(bytes.AsSpan(bytes.Length / 2, Math.Min(16, bytes.Length / 2)));
        if (harm != "lost")
            File.WriteAllBytes(file, harm == "emptied" ? [] : harm == "cut" ? bytes[..(bytes.Length / 2)] : bytes);
        damaged[file] = ContentOf(file);
        return $"{Path.GetRelativePath(Installation.ProfileFolder, file)} {harm}";
    }

    public void Dispose() => machine.Dispose();

    // Open orders are harmed by design, where it is known which must be delivered.
    private static bool IsLeftAlone(string file) => Path.GetExtension(file) is ".log" or ".receipt";

    private static string ContentOf(string file) =>
        File.Exists(file) ? Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(File.ReadAllBytes(file))) : "";
}

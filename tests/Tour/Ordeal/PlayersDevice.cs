using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>One player's machine, which keeps their files through a whole ordeal.</summary>
internal sealed class PlayersDevice : IDisposable
{
    private readonly Installation machine;

    // The files that were damaged, with a hash of what the damage has left.
    private readonly Dictionary<string, string> damaged = [];

    // The files as they were when the program was killed.
    private Dictionary<string, byte[]> frozen = [];

    public PlayersDevice(TestServer server, string name)
    {
        machine = new Installation(server);
        Installation = machine;
        Account = server.Prepare(Prepared.MidGame, name: name);
        Orders = new OpenOrders(Installation.ProfileFolder, Account.PlayerId);
        server.Change(Account.PlayerId, player =>
        {
            player.State<Spending>().Birthday = new DateOnly(1999, 4, 12);
            server.Get<Ledger>().Open(player);
        });
    }

    /// <summary>The profile in which the player plays now.</summary>
    public Installation Installation { get; private set; }
    public PreparedAccount Account { get; private set; }
    public OpenOrders Orders { get; }

    /// <summary>The names of the damaged files that the game has not replaced yet.</summary>
    public string[] DamagedFiles =>
        [.. damaged.Where(each => ContentOf(each.Key) == each.Value).Select(each => Path.GetFileName(each.Key))];

    // The downloads are links into the server's folder.
    private List<string> OwnFiles => [.. AllFiles.Where(file => new FileInfo(file).LinkTarget is null)];

    private List<string> AllFiles =>
        [.. Directory.EnumerateFiles(Installation.ProfileFolder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];

    /// <summary>Goes on playing in a new profile.</summary>
    public void MoveTo(PreparedAccount account)
    {
        Installation = new Installation(neighbour: machine);
        Account = account;
        damaged.Clear();
        Installation.Play(game => game.Install(account));
    }

    /// <summary>
    /// Remembers the files as they are at the moment of a kill. The test can only end the program in good order, and
    /// <see cref="Thaw"/> takes back what it writes on the way.
    /// </summary>
    public void Freeze() =>
        frozen = OwnFiles.Where(file => new FileInfo(file).Length < 200_000).ToDictionary(file => file, File.ReadAllBytes);

    /// <summary>Puts the files back as they were at the kill.</summary>
    public void Thaw()
    {
        foreach (var (file, bytes) in frozen)
            if (!File.Exists(file) || !File.ReadAllBytes(file).SequenceEqual(bytes)) File.WriteAllBytes(file, bytes);
        frozen.Clear();
    }

    /// <summary>Damages one of the player's files, chosen by chance.</summary>
    /// <returns>Which file, and how it was damaged.</returns>
    public string Damage(Random random)
    {
        var files = (random.Next(3) == 0 ? AllFiles : OwnFiles).FindAll(file => !IsLeftAlone(file));
        var file = files[random.Next(files.Count)];
        var bytes = File.ReadAllBytes(file);
        var half = bytes.Length / 2;
        var harm = random.GetItems(["lost", "emptied", "cut", "garbled"], 1)[0];

        // A download is a link: writing into it would damage the server's own file.
        File.Delete(file);
        switch (harm)
        {
            case "emptied":
                File.WriteAllBytes(file, []);
                break;
            case "cut":
                File.WriteAllBytes(file, bytes[..half]);
                break;
            case "garbled":
                random.NextBytes(bytes.AsSpan(half, Math.Min(16, half)));
                File.WriteAllBytes(file, bytes);
                break;
        }

        damaged[file] = ContentOf(file);
        return $"{Path.GetRelativePath(Installation.ProfileFolder, file)} {harm}";
    }

    public void Dispose() => machine.Dispose();

    // Receipts of open orders are damaged by OpenOrders, which knows which of them must be delivered.
    private static bool IsLeftAlone(string file) => Path.GetExtension(file) is ".log" or ".receipt";

    // A hash of the file's content, or an empty text if there is no such file.
    private static string ContentOf(string file) =>
        File.Exists(file) ? Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(File.ReadAllBytes(file))) : "";
}

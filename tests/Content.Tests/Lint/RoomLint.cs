namespace Yorunami.Content.Tests;

/// <summary>
/// Which folders of the client may name classes of which others. The folders in the rules below must not know what is built on
/// them. Screens, requests, the start-up and the battle's view may know everything. What lies in a feature's Data folder is no
/// screen.
/// </summary>
public sealed class RoomLint : ContentLint
{
    private const string Client = "../Client/", ExceptionsFile = "acquaintances.txt";

    private static readonly string[] BattleWithoutPicture = ["Battle/Engine", "Battle/Skills", "Battle/Show", "Battle/Seat"];

    private static readonly Rule[] Rules =
    [
        new(In("Core"), known => !In("Core")(known), "Core knows no other room"),
        new(In("MasterData"), known => !In("Core", "MasterData")(known), "the tables know only Core"),
        new(In(BattleWithoutPicture), In("Battle/View", "Ui", "Resources"), "the battle runs without a picture"),
        new(In("PlayerData", "Resources", "Net/Transport"), In("Battle/Show", "Battle/View"), "this room sees no battle"),
        new(In("PlayerData"), In("Ui"), "the player's data shows nothing"),
        new(
            In(["Ui", "PlayerData", "Resources", "Net/Transport", .. BattleWithoutPicture]), IsScreen,
            "this room names no screen"),
        new(IsStore, IsScreen, "a feature's data names no screen"),
    ];

    [Fact]
    public void EveryRoomKnowsOnlyWhomItMay()
    {
        var sources = Content.Files(Client, "*.cs").Select(file => (file[Client.Length..], Content.ReadText(file)));
        var exceptions = File.ReadLines(Path.Combine(Folders.Artifacts, "../src/Client", ExceptionsFile));
        Report(Findings(new Rooms(CompiledCode.Client, Rooms.ClassesIn(sources)).Acquaintances(), exceptions));
    }

    [Theory]
    [InlineData("Screens/Shop/Shop.cs", "", "Row knows Shop, but this room names no screen")]
    [InlineData("Screens/Shop/Shop.cs", "Row: Other Shop # why", "the line for Row")]
    [InlineData("Screens/Shop/Shop.cs", "*: Shop", null)]
    [InlineData("Screens/Shop/Data/Shop.cs", "", null)]
    public void ABreachAndAnExceptionThatIsNotNeededAreNamed(string file, string exception, string? finding)
    {
        var findings = Findings([new("Row", "Ui/Row.cs", "Shop", file)], [exception]);
        if (finding is null) Assert.Empty(findings);
        else Assert.Contains(finding, Assert.Single(findings));
    }

    private static IEnumerable<string> Findings(IEnumerable<Acquaintance> acquaintances, IEnumerable<string> exceptionLines)
    {
        List<(Acquaintance Pair, string Says)> breaches = [];
        foreach (var pair in acquaintances)
        {
            var broken = Rules.FirstOrDefault(rule => rule.HoldsIn(pair.UserFile) && rule.Forbids(pair.KnownFile));
            if (broken is not null) breaches.Add((pair, broken.Says));
        }

        var exceptions = exceptionLines.SelectMany(Allowance.Of).ToList();
        return
        [
            .. from breach in breaches
               where !exceptions.Exists(exception => exception.Covers(breach.Pair))
               select $"Client/{breach.Pair.UserFile}: {breach.Pair.User} knows {breach.Pair.Known}, but {breach.Says}. "
                   + "Move one of the two (a store to its feature's Data, what opens screens out of it, a shared widget to Ui), "
                   + "or raise an event; where it must be so, "
                   + $"add \"{breach.Pair.User}: {breach.Pair.Known} # why\" to src/Client/{ExceptionsFile}",
            .. from exception in exceptions
               where !breaches.Exists(breach => exception.Covers(breach.Pair))
               select $"Client/{ExceptionsFile}: the line for {exception.User} no longer needs {exception.Known}: strike it",
        ];
    }

    // Tells whether a file lies in one of these folders.
    private static Func<string, bool> In(params string[] rooms) => file => rooms.Any(room => file.StartsWith(room + "/"));

    private static bool IsScreen(string file) => file.StartsWith("Screens/") && !IsStore(file);

    // Whether the file is a feature's store or record, and no screen.
    private static bool IsStore(string file) => file.StartsWith("Screens/") && file.Contains("/Data/");

    // HoldsIn: Tells whether the rule is for the classes of a file.
    // Forbids: Tells whether these may not name the classes of another file.
    private sealed record Rule(Func<string, bool> HoldsIn, Func<string, bool> Forbids, string Says);

    // An exception: a class that may name another one against the rules. A star stands for any class.
    private sealed record Allowance(string User, string Known)
    {
        /// <summary>The exceptions in a line of the list, such as "Row: Shop Basket # why".</summary>
        public static IEnumerable<Allowance> Of(string line)
        {
            var words = line.Split('#')[0].Split([':', ' '], StringSplitOptions.RemoveEmptyEntries);
            return words.Skip(1).Select(known => new Allowance(words[0], known));
        }

        public bool Covers(Acquaintance pair) => (User == "*" || User == pair.User) && (Known == "*" || Known == pair.Known);
    }
}

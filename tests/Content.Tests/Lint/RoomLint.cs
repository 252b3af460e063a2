namespace Yorunami.Content.Tests;

/// <summary>
/// Who may know whom in the client. Screens, requests, the start-up and the battle's view may know everything. A feature's
/// stores and records, in its Data folder, are no screens. The rooms below are kept free of what is built on them.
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
        new(In(["Ui", "PlayerData", "Resources", "Net/Transport", .. BattleWithoutPicture]), IsScreen, "this room names no screen"),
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
        var breaches = (
            from pair in acquaintances
            from rule in Rules.Where(rule => rule.HoldsIn(pair.UserFile) && rule.Forbids(pair.KnownFile)).Take(1)
            select (Pair: pair, rule.Says)).ToList();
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

    private static Func<string, bool> In(params string[] rooms) => file => rooms.Any(room => file.StartsWith(room + "/"));

    private static bool IsScreen(string file) => file.StartsWith("Screens/") && !IsStore(file);

    private static bool IsStore(string file) => file.StartsWith("Screens/") && file.Contains("/Data/");

    private sealed record Rule(Func<string, bool> HoldsIn, Func<string, bool> Forbids, string Says);

    private sealed record Allowance(string User, string Known)
    {
        public static IEnumerable<Allowance> Of(string line) =>
            line.Split('#')[0].Split([':', ' '], StringSplitOptions.RemoveEmptyEntries) is [var user, .. var known]
                ? known.Select(each => new Allowance(user, each))
                : [];

        public bool Covers(Acquaintance pair) => (User == "*" || User == pair.User) && (Known == "*" || Known == pair.Known);
    }
}

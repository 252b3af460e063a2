/*
 * Runs one battle from the command line and tells it blow by blow, or compares the styles of play
 * if the third argument is "styles". The arguments are checked first, then the clock and the
 * chance are seeded, the tables loaded and the player logged in, and only then can units be looked
 * up and a team be built. The exit code is 2 for bad arguments or errors in the host, and 0
 * otherwise, even for a lost battle.
 */
using Yorunami.Fight;

const string Usage = "check --fight QUEST [LEVEL [SEED [UNIT...]]]: the starting team unless units are named as in units.csv, "
    + "each perhaps with a disc, as minamo+20025; with 'styles' as the SEED, how each style of play fares, also against a raid "
    + "boss";

var comparesStyles = args.ElementAtOrDefault(2) == "styles";
var numbers = args.Take(3).Select(NumberIn).ToList();
var members = args.Skip(3).Select(text => text.Split('+')).ToList();
// Only numbers that were given are tested. A LEVEL of 0 is refused, whereas a missing one becomes
// 0 below and is raised to 1 in Team.
var hasBadNumber = numbers is [] || numbers.Exists(number => number < 1);
var hasBadDisc = members.Exists(member => member[1..].Any(disc => disc.ToInt() == 0));
if (hasBadNumber || hasBadDisc) return Fail(Usage);

var opponent = numbers[0];
var level = numbers.ElementAtOrDefault(1);
var seed = numbers.ElementAtOrDefault(2);

// The seeds of actions are taken from the clock, so each SEED gets a time of its own.
using var host = new HeadlessHost();
host.StartDate = host.StartDate.AddMinutes(seed);
Chance.Seed(seed);
BattleSetUp.LoadTables();
BattleSetUp.LogIn();
// Has to wait for LoadTables, because UnitCalled searches the master data.
if (members.Find(member => UnitCalled(member[0]) is null) is { } unknown) return Fail($"No unit is called {unknown[0]}.");
if (comparesStyles)
{
    StyleTable.Write(host, opponent, Team);
    return 0;
}

if (!BattleSetUp.Quest(opponent, Team(), seed)) return Fail($"No quest has the id {opponent}.");
// Set by the callback that HeadlessBattle gets, and read only after the battle has been played.
Narrator narrator = null!;
using var battle = new HeadlessBattle(host, scene => narrator = scene.Add<Narrator>());
var outcome = battle.Play() ? "Won" : "Lost";
Console.WriteLine();
narrator.Tally.Write();
Console.WriteLine($"{outcome} after {battle.Seconds:0} s and {battle.Actions} actions, with {battle.HpLeft} % of the HP left.");
return host.Errors.Count == 0 ? 0 : Fail(string.Join('\n', host.Errors));

List<UserUnitData> Team()
{
    if (members is []) return BattleSetUp.StartingTeam(Math.Max(level, 1));
    var team = BattleSetUp.Team(Math.Max(level, 1), members.Select(member => UnitCalled(member[0])!.id));
    // Pairs by position, so BattleSetUp.Team must return the units in the order in which they were
    // named.
    foreach (var (unit, discs) in team.Zip(members, (unit, member) => (unit, member.Skip(1))))
    {
        foreach (var disc in discs) BattleSetUp.Wear(unit, disc.ToInt());
    }

    return team;
}

// The word "styles" stands for the seed 1, and a text that is no number for 0.
static int NumberIn(string text)
{
    if (text == "styles") return 1;
    return int.TryParse(text, out var number) ? number : 0;
}

static MUnit? UnitCalled(string name) =>
    MasterDataManage.All<MUnit>().FirstOrDefault(unit => unit.imageRsourceName == name || $"{unit.id}" == name);

static int Fail(string message)
{
    Console.Error.WriteLine(message);
    return 2;
}

using Yorunami.Fight;

const string Usage = "check --fight QUEST [LEVEL [SEED [UNIT...]]]: the starting team unless units are named by their master ids";

var numbers = args.Select(text => int.TryParse(text, out var number) ? number : 0).ToList();
if (numbers is [] || numbers.Exists(number => number < 1))
{
    return Fail(Usage);
}

var questId = numbers[0];
var level = numbers.Count > 1 ? numbers[1] : 1;
var seed = numbers.Count > 2 ? numbers[2] : 1;

// The seeds of actions are taken from the clock.
using var host = new HeadlessHost();
host.StartDate = host.StartDate.AddMinutes(seed);
Chance.Seed(seed);
BattleSetUp.LoadTables();
BattleSetUp.LogIn();
if (numbers.Skip(3).FirstOrDefault(id => MasterDataManage.GetMasterData<MUnit>(id) is null) is > 0 and var unknown)
{
    return Fail($"No unit has the id {unknown}.");
}

var team = numbers.Count > 3 ? BattleSetUp.Team(level, numbers.Skip(3)) : BattleSetUp.StartingTeam(level);
if (!BattleSetUp.Quest(questId, team, seed))
{
    return Fail($"No quest has the id {questId}.");
}

Narrator narrator = null!;
using var battle = new HeadlessBattle(host, scene => narrator = scene.Add<Narrator>());
var outcome = battle.Play() ? "Won" : "Lost";
Console.WriteLine();
narrator.Tally.Write();
Console.WriteLine($"{outcome} after {battle.Seconds:0} s and {battle.Actions} actions, with {battle.HpLeft} % of the HP left.");
return host.Errors.Count == 0 ? 0 : Fail(string.Join('\n', host.Errors));

static int Fail(string message)
{
    Console.Error.WriteLine(message);
    return 2;
}

using Yorunami.Tour;

// --cases [NAME...]                        tries all cases at these stops, or at every stop
// --screen [--drawings FOLDER] [NAME...]   their pictures
// --window NAME                            leaves a player at the stop
// --ordeal [HOURS [SEED]]                  two monkeys in a lively city, while everything around them fails
if (args is [Crew.Switch]) return Crew.Work();
if (args is ["--ordeal", .. var terms]) return Ordeals.Run(terms);

var names = args.Skip(1).ToList();
var drawings = Environment.GetEnvironmentVariable("YORUNAMI_DRAWINGS");
if (names.IndexOf("--drawings") is >= 0 and var place && place + 1 < names.Count)
{
    drawings = names[place + 1];
    names.RemoveRange(place, 2);
}

if (names.Find(name => !Itinerary.Matching(name).Any()) is { } unknown)
{
    Console.Error.WriteLine($"No stop begins with '{unknown}'. There are: {string.Join(' ', Itinerary.All)}");
    return 2;
}

List<Stop> stops = [.. names is [] ? Itinerary.All : names.SelectMany(Itinerary.Matching).Distinct()];
if (args is ["--window", ..])
{
    Visit.Play(stops[0], Playground.LeaveAt);
    return 0;
}

// The long jobs first, so that all processes end together.
JobKind[] kinds = args is ["--screen", ..] ? [JobKind.Pictures] : [JobKind.Requests, JobKind.Screen];
var tally = new Tally();
var ordeals = args is ["--cases"] ? Ordeals.OfTheCheck : [];
Crew.Do([.. ordeals, .. kinds.SelectMany(_ => stops, (kind, stop) => new Job(kind, stop.Name, drawings))], tally.Add);
if (args is ["--cases"]) tally.DemandEveryPath();
if (args is not ["--screen", ..]) Console.WriteLine(tally.Summary);
return tally.Failed > 0 ? 1 : 0;

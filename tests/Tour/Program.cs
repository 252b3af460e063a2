using Yorunami.Tour;

// --screen [--drawings FOLDER] [NAME...]   pictures of the stops, or of all
// --window NAME                            leaves a player at the stop
ClientStatics.TakeNote();
var words = args.Skip(1).ToList();
var drawings = Environment.GetEnvironmentVariable("YORUNAMI_DRAWINGS");
if (words.IndexOf("--drawings") is >= 0 and var place && place + 1 < words.Count)
{
    drawings = words[place + 1];
    words.RemoveRange(place, 2);
}

if (words.Find(name => !Itinerary.Matching(name).Any()) is { } unknown)
{
    Console.Error.WriteLine($"No stop begins with '{unknown}'. There are: {string.Join(' ', Itinerary.All)}");
    return 2;
}

List<Stop> stops = [.. words is [] ? Itinerary.All : words.SelectMany(Itinerary.Matching).Distinct()];
var failures = 0;
foreach (var stop in args[0] == "--window" ? stops[..1] : stops)
{
    try
    {
        Visit.Play(stop, args[0] == "--window" ? Playground.LeaveAt : Photograph);
    }
    catch (Exception error)
    {
        Console.WriteLine($"{stop}: {(error is InvalidOperationException ? error.Message : error)}");
        Console.WriteLine($"Where it ended: {Photographer.FileOf(stop)}");
        failures++;
    }
}
return failures > 0 ? 1 : 0;

void Photograph(Visit visit) => Console.WriteLine(string.Join(' ', new Photographer(drawings).Take(visit)));

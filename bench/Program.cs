using Yorunami.Bench;

if (args is [FreshProcess.SideSwitch, var name, var side]) return FreshProcess.MeasureHere(name, side);
if (args is [FreshProcess.SeriesSwitch, var series, var wanted, var share])
    return FreshProcess.PrintHere(series, wanted, int.Parse(share));

// The processes above measure one thing each. This one starts them, and prints all figures with the filter in their name.
var filter = args.FirstOrDefault() ?? "";
var chosen = Benchmark.All.Where(each => each.Name.Contains(filter, StringComparison.OrdinalIgnoreCase))
    .ToLookup(each => each.IsSize);
Console.WriteLine(Report.Heading);
var sizes = chosen[true].Select(each => Task.Factory.StartNew(() => each.Measure().Print(), TaskCreationOptions.LongRunning));
List<bool> passed =
[
    .. await Task.WhenAll(sizes),
    .. chosen[false].Select(each => each.Measure().Print()),
    .. Series.All.Where(each => each.HasFiguresFor(filter)).Select(each => FreshProcess.Print(each, filter)),
];
if (passed.Count == 0) Console.Error.WriteLine($"No figure has '{filter}' in its name");
return passed.Count > 0 && passed.All(within => within) ? 0 : 1;

using Yorunami.Bench;

if (args is [FreshProcess.Switch, var name, var side]) return FreshProcess.MeasureHere(name, side);

var chosen = Benchmark.All
    .Where(benchmark => benchmark.Name.Contains(args.FirstOrDefault() ?? "", StringComparison.OrdinalIgnoreCase));
var passed = new List<bool>();
Console.WriteLine(Report.Heading);
foreach (var benchmark in chosen)
{
    var report = Report.Measure(benchmark);
    Console.WriteLine(report);
    passed.Add(report.IsWithinLimit);
}
if (passed.Count == 0) Console.Error.WriteLine($"No figure has '{args[0]}' in its name");
return passed.Count > 0 && passed.All(within => within) ? 0 : 1;

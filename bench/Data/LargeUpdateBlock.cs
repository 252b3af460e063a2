/*
 * Builds one block of caret-separated texts and times how long a given action takes to go through
 * it, so both sides get equal input and differ only in that action.
 */
using System.Text.Json.Nodes;
using Yorunami.Client;

namespace Yorunami.Bench;

/// <summary>
/// The time that the client takes for an update with a thousand units that wear a thousand discs. The baseline only parses its
/// numbers.
/// </summary>
internal sealed class LargeUpdateBlock : Benchmark
{
    private const int Count = 1000;

    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(30);

    public override double Ours() => Time(block => UpdateInfoManager.GetInstance().ReadData(block));

    public override double Baseline() => Time(block =>
    {
        foreach (var entry in block.SelectMany(section => section.Value!.AsArray()))
            Array.ConvertAll(entry!.GetValue<string>().Split('^'), int.Parse);
    });

    /// <summary>
    /// The tables are loaded first because the texts take their ids from them. All 50 samples get
    /// the same block, so an action that changed it would alter the later ones.
    /// </summary>
    private static double Time(Action<JsonObject> apply)
    {
        using var host = new HeadlessHost();
        MasterTexts.Load();
        var units = MasterDataManage.GetMasterDataList<MUnit>()!;
        var discs = MasterDataManage.GetMasterDataList<MDisc>()!;
        // Disc 7 becomes "7^id^3^1^0": 1 + 7 % 5 is 3, and 7 / 5 is 1, which discs 5 to 9 share.
        var block = new JsonObject
        {
            ["playerDiscs"] = Texts(i => $"{i}^{discs[i % discs.Count].id}^{1 + i % 5}^{i / 5}^0"),
            ["playerUnits"] = Texts(i => $"{i}^1^0^1^{units[i % units.Count].id}^0^0"),
        };
        return Timing.Milliseconds(() => apply(block), samples: 50);
    }

    private static JsonArray Texts(Func<int, string> text) => [.. Enumerable.Range(1, Count).Select(text)];
}

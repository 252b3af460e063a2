using Yorunami.Protocol;

namespace Yorunami.Bench;

/// <summary>
/// The time of a request for the last full page of a ranking of a thousand players. The baseline asks only for one row.
/// </summary>
internal sealed class ArenaPage : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(5);

    public override double Ours() => CrowdedArena.Ask(ApiPaths.ARENA_QUERY_RANK, new { start = 950, end = 999 });

    public override double Baseline() => CrowdedArena.Ask(ApiPaths.ARENA_QUERY_RANK, new { start = 950, end = 950 });
}

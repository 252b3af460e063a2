using Yorunami.Protocol;

namespace Yorunami.Bench;

/// <summary>The request for the last full page of a thousand fighters, beside that for its first row alone.</summary>
internal sealed class ArenaPage : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(5);

    public override double Ours() => CrowdedArena.Ask(ApiPaths.ARENA_QUERY_RANK, new { start = 950, end = 999 });

    public override double Baseline() => CrowdedArena.Ask(ApiPaths.ARENA_QUERY_RANK, new { start = 950, end = 950 });
}

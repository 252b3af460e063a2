using Yorunami.Protocol;

namespace Yorunami.Bench;

/// <summary>The request for the own page of the last of a thousand fighters, beside that for the bare place.</summary>
internal sealed class ArenaOwnPlace : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(5);

    public override double Ours() => CrowdedArena.Ask(ApiPaths.ARENA_QUERY_SELF_RANK);

    public override double Baseline() => CrowdedArena.Ask(ApiPaths.ARENA_CHECK_SELF_RANK);
}

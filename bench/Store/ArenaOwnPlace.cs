using Yorunami.Protocol;

namespace Yorunami.Bench;

/// <summary>
/// The time of a request for the page of the ranking with the player's own place, who is the last of a thousand. The baseline
/// asks only for the place.
/// </summary>
internal sealed class ArenaOwnPlace : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(5);

    public override double Ours() => CrowdedArena.Ask(ApiPaths.ARENA_QUERY_SELF_RANK);

    public override double Baseline() => CrowdedArena.Ask(ApiPaths.ARENA_CHECK_SELF_RANK);
}

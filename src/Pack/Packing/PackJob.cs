namespace Yorunami.Pack;

/// <summary>
/// A piece of work that makes some assets. Jobs run in parallel. The results are kept, and the job runs again only when its
/// sources, its other inputs or the code of its step have changed.
/// </summary>
/// <param name="Sources">The path of every content file that <paramref name="Make"/> reads.</param>
public sealed record PackJob(string Name, IEnumerable<string> Sources, Func<IEnumerable<PackedAsset>> Make)
{
    /// <summary>
    /// A text with everything on which the result depends beside the sources and the code, such as the job's own rows of a file
    /// that many jobs share.
    /// </summary>
    public string OtherInputs { get; init; } = "";
}

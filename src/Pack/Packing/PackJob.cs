namespace Yorunami.Pack;

/// <summary>Work whose result is kept until a source, its settings or its step's code changes. Jobs run side by side.</summary>
/// <param name="Sources">Every file that <paramref name="Make"/> reads, by its path in the content.</param>
public sealed record PackJob(string Name, IEnumerable<string> Sources, Func<IEnumerable<PackedAsset>> Make)
{
    /// <summary>Whatever else the result depends on, such as the job's own rows of a shared file.</summary>
    public string Settings { get; init; } = "";
}

namespace Yorunami.Server;

/// <summary>
/// All features of the server. They can only be asked for in methods, and not in constructors, during which they are being made.
/// </summary>
internal sealed class Features(Services services)
{
    public List<Feature> All => field ??= services.GetAll<Feature>();

    /// <summary>
    /// The features that implement an interface, by which a feature tells others of something without knowing them.
    /// </summary>
    public IEnumerable<T> With<T>() => All.OfType<T>();
}

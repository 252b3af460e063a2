namespace Yorunami.Server;

/// <summary>
/// All features of the server. A constructor must not ask for them, because they are still being made then.
/// </summary>
internal sealed class Features(Services services)
{
    public List<Feature> All => field ??= services.GetAll<Feature>();

    /// <summary>
    /// The features that implement an interface. Through it, one feature tells others what has happened without knowing them.
    /// </summary>
    public IEnumerable<T> With<T>() => All.OfType<T>();
}

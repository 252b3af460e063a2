namespace Yorunami.Server;

/// <summary>All features of the server. A constructor must not ask for them, because they are still being made then.</summary>
internal sealed class Features(Services services)
{
    public List<Feature> All => field ??= services.GetAll<Feature>();

    /// <summary>The features that implement an interface, through which another feature tells them what happens.</summary>
    public IEnumerable<T> With<T>() => All.OfType<T>();
}

namespace Yorunami.Server;

/// <summary>All features. None exists yet while they are being made: ask in a method, not in a constructor.</summary>
internal sealed class Features(Services services)
{
    public List<Feature> All => field ??= services.GetAll<Feature>();

    /// <summary>Those that implement an interface: how a feature tells others of something without knowing them.</summary>
    public IEnumerable<T> With<T>() => All.OfType<T>();
}

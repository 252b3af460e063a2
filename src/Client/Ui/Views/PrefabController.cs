namespace Yorunami.Client;

/// <summary>Creates the objects of views, and keeps them for a while after they are closed.</summary>
public sealed class PrefabController : AbsSingleBase<PrefabController>
{
    private static ViewPool spawnPool => Host.Service<ViewPool>();

    /// <summary>The object for a view's template. Null if the template is missing or the view is open already.</summary>
    /// <param name="limitFIFO">Whether a view that is open already is closed and used again.</param>
    public SceneObject? GetPrefab(string path, bool limitFIFO) => spawnPool.Spawn(path, limitFIFO);

    /// <summary>Hides a view's object, and keeps it to be used again.</summary>
    public void removePrefab(SceneObject instance) => spawnPool.Despawn(instance);

    /// <summary>
    /// Destroys all objects, also those that are kept. After a logout this is needed, since their tweens go on and may use the
    /// data of a player who is gone.
    /// </summary>
    public static void DestroyPooled() => spawnPool.DestroyAll();

    public override void Destroy()
    {
        spawnPool.DespawnAll();
        base.Destroy();
    }
}

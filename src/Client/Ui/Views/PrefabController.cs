namespace Yorunami.Client;

/// <summary>Hands out view objects from the pool and takes them back.</summary>
public sealed class PrefabController : AbsSingleBase<PrefabController>
{
    private static ViewPool spawnPool => Host.Service<ViewPool>();

    /// <summary>With <paramref name="limitFIFO"/> an object that is in use is taken back and handed out again.</summary>
    public SceneObject? GetPrefab(string path, bool limitFIFO) => spawnPool.Spawn(path, limitFIFO);

    public void removePrefab(SceneObject instance) => spawnPool.Despawn(instance);

    /// <summary>A view that is only kept goes on with its tweens, and those may count on a player who is gone.</summary>
    public static void DestroyPooled() => spawnPool.DestroyAll();

    public override void Destroy()
    {
        spawnPool.DespawnAll();
        base.Destroy();
    }
}

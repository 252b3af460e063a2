namespace Yorunami.Engine;

/// <summary>Holds the root objects and carries out unloads and switches at the end of the frame.</summary>
internal sealed class SceneSwitcher(Host host)
{
    private readonly Dictionary<int, Action> builders = [];
    private readonly List<SceneObject> leaving = [];
    private SceneLoad? pending;

    public List<SceneObject> Roots { get; } = [];
    public int? Current { get; private set; }

    public void Register(int scene, Action build) => builders[scene] = build;

    public SceneLoad Begin(SceneLoad load) => pending = load;

    public void Unload()
    {
        // Once a scene is unloaded, new roots belong to the next scene. So a further call leaves them in place.
        if (Current != null) leaving.AddRange(Roots);
        Current = null;
    }

    public void UnloadAndSwitch()
    {
        DestroyLeaving();
        if (pending is not { } load) return;

        // Nothing has to be loaded. But in the frame in which the load gets ready, the scene isn't switched yet, so that whoever
        // waits for this moment sees it.
        if (load.Progress < SceneLoad.Ready) load.Progress = SceneLoad.Ready;
        else if (load.AllowActivation) Switch(load);
    }

    private void Switch(SceneLoad load)
    {
        pending = null;
        Unload();
        DestroyLeaving();
        Current = load.Scene;
        if (builders.TryGetValue(load.Scene, out var build)) EngineLog.Guard(build, $"scene {load.Scene}");
        else EngineLog.Error($"There is no scene {load.Scene}");
        load.Progress = 1;
        host.Routines.ResumeThoseWaitingFor(load);
    }

    private void DestroyLeaving()
    {
        if (leaving.Count == 0) return;

        // After the call of Unload, a root may have been put below another object. Then it lives as long as that object.
        foreach (var root in leaving)
            if (!root.IsKept && root.Parent is null) root.Destroy();
        leaving.Clear();
        host.Steps.RunRemoval();
    }
}

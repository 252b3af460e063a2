namespace Yorunami.Client;

/// <summary>
/// One object for each view template. One that was given back is kept for five seconds in case it is wanted again.
/// </summary>
internal sealed class ViewPool : HostService
{
    private const double KeptSeconds = 5;

    private readonly List<Slot> slots = [];

    public ViewPool() => RunIn(FramePhase.Housekeeping, CullOne);

    /// <summary>
    /// None when the template is missing, or when its object is in use and may not be taken back. A closed view is free, also
    /// while it can still be seen.
    /// </summary>
    public SceneObject? Spawn(string path, bool takeBack)
    {
        slots.RemoveAll(slot => slot.Instance == null);
        if (slots.Find(slot => slot.Path == path) is not { } slot) return Create(path);
        if (slot.View is not { IsClosed: true } && !takeBack) return null;
        Despawn(slot.Instance);
        slot.View?.TakeOut();
        return slot.Instance;
    }

    public void Despawn(SceneObject instance)
    {
        if (instance == null) return;
        if (!slots.Exists(slot => slot.Instance == instance)) instance.Destroy();
        else instance.Get<GameView>()?.PutAway();
    }

    public void DespawnAll()
    {
        var open = slots.Select(slot => slot.View).OfType<GameView>().Where(view => !view.IsClosed).ToList();
        foreach (var slot in slots.ToList()) Despawn(slot.Instance);
        open.ForEach(view => view.OnCleared());
    }

    public void DestroyAll()
    {
        slots.FindAll(slot => slot.Instance != null).ForEach(slot => slot.Instance.Destroy());
        slots.Clear();
    }

    private SceneObject? Create(string path)
    {
        var instance = ResoucesManage.Load<Template>(path)?.Copy();
        if (instance != null) slots.Add(new Slot(path, instance));
        return instance;
    }

    private void CullOne()
    {
        var place = slots.FindIndex(slot => slot.Rested >= KeptSeconds);
        if (place < 0) return;
        slots[place].Instance.Destroy();
        slots.RemoveAt(place);
    }

    private sealed record Slot(string Path, SceneObject Instance)
    {
        public GameView? View => Instance.Get<GameView>();

        /// <summary>For how many seconds; none while it is in use.</summary>
        public double? Rested => View?.RestedSeconds;
    }
}

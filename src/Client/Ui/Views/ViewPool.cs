namespace Yorunami.Client;

/// <summary>
/// Keeps one object for each view. After the view was closed, the object stays for five seconds, in case it is opened again.
/// </summary>
internal sealed class ViewPool : HostService
{
    private const double KeptSeconds = 5;

    private readonly List<Slot> slots = [];

    public ViewPool() => RunIn(FramePhase.Housekeeping, CullOne);

    public SceneObject? Spawn(string path, bool evenIfOpen)
    {
        slots.RemoveAll(slot => slot.Instance == null);
        if (slots.Find(slot => slot.Path == path) is not { } slot) return Create(path);

        var isFree = slot.View is { IsClosed: true };
        if (!isFree && !evenIfOpen) return null;

        // The view may still be open or disappearing. It is hidden at once, so that it can appear anew.
        slot.View?.PutAway();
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

    // Destroys only one view in each frame, so that the work is spread over several frames.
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

        public double? Rested => View?.RestedSeconds;
    }
}

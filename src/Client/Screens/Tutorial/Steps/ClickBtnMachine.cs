namespace Yorunami.Client;

/// <summary>Runs a guide's beats strictly one after the other, and then its end action.</summary>
public sealed partial class ClickBtnMachine
{
    private readonly Queue<MItem> list = [];

    public MItem? curItem { get; private set; }
    public Action? end { get; set; }

    /// <summary>The tutorial that this machine serves.</summary>
    public Enum? trackE { get; private set; }

    public MItem Add(MItem item)
    {
        list.Enqueue(item);
        return item;
    }

    /// <summary>Adds a story scene.</summary>
    public MItem Scene(string label) => Add(new MItem(label, stage: true));

    /// <summary>Adds a control that must be pressed, with the language key of what the guide says about it.</summary>
    public MItem Press(string path, string? wordKey = null) =>
        Add(new MItem().SetBtnPath(path).SetWord(wordKey is null ? null : LanguageManager.Get(wordKey)));

    public void SetTrackE(Enum e) => trackE = e;

    public void Start(Action end)
    {
        this.end = end;
        Update();
    }

    /// <summary>Gives up the rest of the sequence, without its end action.</summary>
    public void Stop()
    {
        list.Clear();
        curItem?.Dispose();
    }

    public void Update()
    {
        if (!list.TryDequeue(out var next))
        {
            end?.Invoke();
            return;
        }

        curItem = next;
        Log.LogInfo("update", next, list.Count + 1);
        next.Start(Update);
    }
}

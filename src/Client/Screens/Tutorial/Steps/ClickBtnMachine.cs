namespace Yorunami.Client;

/// <summary>Runs the steps of a guide one after the other, and then calls its end action.</summary>
public sealed partial class ClickBtnMachine
{
    private readonly Queue<MItem> list = [];

    public MItem? curItem { get; private set; }
    public Action? end { get; set; }

    /// <summary>The stage of the tutorial to which the steps belong.</summary>
    public Enum? trackE { get; private set; }

    public MItem Add(MItem item)
    {
        list.Enqueue(item);
        return item;
    }

    public MItem Scene(string label) => Add(new MItem(label, stage: true));

    /// <param name="wordKey">The language key of what the guide says about the control.</param>
    public MItem Press(string path, string? wordKey = null, bool handFromBelow = false)
    {
        var step = Add(new MItem().SetBtnPath(path).SetWord(wordKey is null ? null : LanguageManager.Get(wordKey)));
        return handFromBelow ? step.SetBtnRot() : step;
    }

    public void SetTrackE(Enum e) => trackE = e;

    public void Start(Action end)
    {
        this.end = end;
        Update();
    }

    public void Stop()
    {
        list.Clear();
        curItem?.Dispose();
    }

    /// <summary>Starts the next step.</summary>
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

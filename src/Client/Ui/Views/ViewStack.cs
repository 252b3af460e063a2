namespace Yorunami.Client;

/// <summary>Open views, the last opened on top. A view whose object was destroyed drops out by itself.</summary>
public sealed class ViewStack
{
    private readonly List<GameView> views = [];

    public int Count => Living().Count;

    /// <summary>Puts the view on top of all that don't stand higher, and gives the one beneath it and those above.</summary>
    public (GameView? Beneath, GameView[] Above) Push(GameView view)
    {
        views.Remove(view);
        var place = Living().FindLastIndex(open => open.priority <= view.priority) + 1;
        views.Insert(place, view);
        return (views.ElementAtOrDefault(place - 1), [.. views.Skip(place + 1)]);
    }

    public GameView? Peek() => Living().LastOrDefault();

    public GameView? Pop()
    {
        var top = Peek();
        if (top != null) views.Remove(top);
        return top;
    }

    public bool Contains(GameView view) => views.Contains(view);

    /// <summary>Takes the view out wherever it stands, and gives the views that were next to it.</summary>
    public (GameView? Beneath, GameView? Above) Remove(GameView view)
    {
        var place = Living().IndexOf(view);
        if (place < 0) return default;
        views.RemoveAt(place);
        return (views.ElementAtOrDefault(place - 1), views.ElementAtOrDefault(place));
    }

    /// <summary>A snapshot.</summary>
    public GameView[] TopDown() => [.. Enumerable.Reverse(Living())];

    public void Clear() => views.Clear();

    private List<GameView> Living()
    {
        views.RemoveAll(view => view == null);
        return views;
    }
}

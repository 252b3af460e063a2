namespace Yorunami.Client;

/// <summary>The open views, with the newest on top. Destroyed views disappear from it by themselves.</summary>
public sealed class ViewStack
{
    private readonly List<GameView> views = [];

    public int Count => Living().Count;

    /// <summary>
    /// Adds a view on top of all others, but beneath those with a higher priority. Returns the view beneath it and those above.
    /// </summary>
    public (GameView? Beneath, GameView[] AllAbove) Push(GameView view)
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

    public (GameView? Beneath, GameView? Above) Remove(GameView view)
    {
        var place = Living().IndexOf(view);
        if (place < 0) return default;
        views.RemoveAt(place);

        // The view that was above has moved to the free place.
        return (views.ElementAtOrDefault(place - 1), views.ElementAtOrDefault(place));
    }

    /// <summary>A copy of the stack, from the topmost view down. Views can be opened and closed while it is used.</summary>
    public GameView[] TopDown() => [.. Enumerable.Reverse(Living())];

    public void Clear() => views.Clear();

    private List<GameView> Living()
    {
        views.RemoveAll(view => view == null);
        return views;
    }
}

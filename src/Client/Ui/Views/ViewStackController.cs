namespace Yorunami.Client;

/// <summary>Holds the stack of all open views that don't belong to another one.</summary>
public sealed class ViewStackController : AbsSingleBase<ViewStackController>
{
    public ViewStack pushStack { get; } = new();

    public void Push(GameView view) => pushStack.Push(view);

    public GameView? Pop() => pushStack.Pop();

    public GameView? Peek() => pushStack.Peek();

    public void Clear()
    {
        while (Pop() is { } view) view.Hide();
    }

    /// <summary>Removes all views from the stack without hiding them.</summary>
    public void FetchClear() => pushStack.Clear();
}

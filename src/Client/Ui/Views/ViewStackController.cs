namespace Yorunami.Client;

/// <summary>Holds the stack of parent views.</summary>
public sealed class ViewStackController : AbsSingleBase<ViewStackController>
{
    public ViewStack pushStack { get; } = new();

    public void Push(GameView view) => pushStack.Push(view);

    public GameView? Pop() => pushStack.Pop();

    public GameView? Peek() => pushStack.Peek();

    /// <summary>Hides every view, top first, and forgets it.</summary>
    public void Clear()
    {
        while (Pop() is { } view) view.Hide();
    }

    /// <summary>Forgets the views without touching them.</summary>
    public void FetchClear() => pushStack.Clear();
}

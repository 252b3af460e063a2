namespace Yorunami.Engine;

/// <summary>Sorts its object among its siblings by a number. Objects with a higher number are drawn in front.</summary>
public class SortedNode : Component
{
    public int SortingOrder
    {
        get;
        set
        {
            field = value;
            SortSiblings();
        }
    }

    protected virtual int Depth => SortingOrder;

    public void SortSiblings()
    {
        if (Owner?.Parent is not { } parent) return;
        foreach (var sibling in parent.Children.OrderBy(child => child.Get<SortedNode>()?.Depth ?? 0)) sibling.BringToFront();

        // The parent's own number may follow from this one, as a layer's does from its graphic's.
        parent.Get<SortedNode>()?.SortSiblings();
    }
}

namespace Yorunami.Engine;

/// <summary>A named spot that shows one picture at a time. Its object lies at the height that pictures stand on.</summary>
public sealed class NovelLayer : SortedNode
{
    public string Name => Owner.Name;

    /// <summary>What it shows now; one that is leaving no longer counts.</summary>
    public NovelGraphic? DefaultGraphic { get; private set; }

    protected override int Depth => DefaultGraphic != null ? DefaultGraphic.SortingOrder : SortingOrder;

    /// <summary>A graphic of the same name changes its picture and walks to the place; any other makes way.</summary>
    /// <param name="x">From the middle of the screen.</param>
    public NovelGraphic Draw(string name, List<(NovelPicture Part, Sprite Sprite)> picture, float x)
    {
        if (DefaultGraphic?.Name != name)
        {
            Remove();
            DefaultGraphic = new SceneObject(name, Owner).Add<NovelGraphic>();
            DefaultGraphic.Enter(x);
            DefaultGraphic.SortingOrder = SortingOrder;
        }
        DefaultGraphic.Show(picture, x);
        return DefaultGraphic;
    }

    public void Remove()
    {
        DefaultGraphic?.Leave();
        DefaultGraphic = null;
    }

    internal void Clear()
    {
        foreach (var child in Owner.Children) child.Destroy();
        DefaultGraphic = null;
    }
}

namespace Yorunami.Engine;

/// <summary>
/// A part of the stage that shows one character or thing at a time. Its pictures stand at the height of the layer's object.
/// </summary>
public sealed class NovelLayer : SortedNode
{
    public string Name => Owner.Name;

    /// <summary>The graphic that is shown now, if any. A graphic that is leaving doesn't count any more.</summary>
    public NovelGraphic? Graphic { get; private set; }

    // A graphic begins with the sorting order of its layer, but may get another one later. The whole layer is then sorted by the
    // order of the graphic.
    protected override int Depth => Graphic != null ? Graphic.SortingOrder : SortingOrder;

    /// <summary>
    /// Shows a picture. If the present graphic has the same name, it changes its picture and walks to the place. Otherwise the
    /// present graphic leaves, and a new one enters.
    /// </summary>
    /// <param name="x">The place, measured from the middle of the screen.</param>
    public NovelGraphic Show(string name, List<(NovelPicture Part, Sprite Sprite)> picture, float x)
    {
        if (Graphic?.Name != name)
        {
            Remove();
            Graphic = new SceneObject(name, Owner).Add<NovelGraphic>();
            Graphic.Enter(x);
            Graphic.SortingOrder = SortingOrder;
        }
        Graphic.Show(picture, x);
        return Graphic;
    }

    public void Remove()
    {
        Graphic?.Leave();
        Graphic = null;
    }

    internal void Clear()
    {
        foreach (var child in Owner.Children) child.Destroy();
        Graphic = null;
    }
}

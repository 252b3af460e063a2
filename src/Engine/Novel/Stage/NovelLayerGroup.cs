namespace Yorunami.Engine;

/// <summary>All layers of the characters, or all layers of the things. The first layer is the default.</summary>
public sealed class NovelLayerGroup : Component
{
    private const float HalfLit = 0.5f;

    public List<NovelLayer> Layers { get; set; } = [];

    /// <summary>
    /// The colour towards which pictures darken. Instead of black, it can be the colour of the night.
    /// </summary>
    public Color AmbientLight { get; set; } = Color.Black;

    /// <summary>True if the pictures show people.</summary>
    public bool Breathes { get; set; }

    /// <summary>The name of the graphic whose lips move; empty for none.</summary>
    internal string Talking { get; set; } = "";

    internal bool LeavesMiddleFree { get; set; }

    public NovelLayer FindOrDefault(string name) => Layers.Find(layer => layer.Name == name) ?? Layers[0];

    /// <summary>The first layer that shows a graphic with this name, or null.</summary>
    public NovelLayer? IsContiansDefalutGraphic(string name) => Layers.Find(layer => layer.Graphic?.Name == name);

    /// <summary>
    /// Shows the given layers in full colour, and darkens all others halfway to <see cref="AmbientLight"/>. There can be two,
    /// since a speaker's body and face may lie on layers of their own.
    /// </summary>
    public void ChangeAllColor(NovelLayer? lit = null, NovelLayer? alsoLit = null)
    {
        foreach (var layer in Layers) layer.Graphic?.Brightness = layer == lit || layer == alsoLit ? 1 : HalfLit;
    }

    /// <summary>Lets the graphics with this name leave or, without a name, all graphics.</summary>
    public void Remove(string name)
    {
        foreach (var layer in Layers.Where(layer => name == "" || layer.Graphic?.Name == name)) layer.Remove();
    }

    internal void Clear()
    {
        Layers.ForEach(layer => layer.Clear());
        Talking = "";
        LeavesMiddleFree = false;
    }
}

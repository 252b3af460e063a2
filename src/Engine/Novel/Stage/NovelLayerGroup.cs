namespace Yorunami.Engine;

/// <summary>The layers of the characters, or those of the sprites. The first one is the default.</summary>
public sealed class NovelLayerGroup : Component
{
    private static readonly Color Gray = new(0.5f, 0.5f, 0.5f);

    public List<NovelLayer> Layers { get; set; } = [];

    /// <summary>What still falls on a picture that is darkened to black, so that shade has the colour of the night.</summary>
    public Color AmbientLight { get; set; } = Color.Black;

    /// <summary>The pictures are of people.</summary>
    public bool Breathes { get; set; }

    /// <summary>Whose lips move.</summary>
    internal string Talking { get; set; } = "";

    /// <summary>The pictures step back from the middle.</summary>
    internal bool MakesRoom { get; set; }

    public NovelLayer FindOrDefault(string name) => Layers.Find(layer => layer.Name == name) ?? Layers[0];

    /// <summary>The first layer that shows a graphic of that name.</summary>
    public NovelLayer? IsContiansDefalutGraphic(string name) => Layers.Find(layer => layer.DefaultGraphic?.Name == name);

    /// <summary>Leaves two layers in full colour and greys all others.</summary>
    public void ChangeAllColor(NovelLayer? a = null, NovelLayer? b = null)
    {
        foreach (var layer in Layers) layer.DefaultGraphic?.Color = layer == a || layer == b ? Color.White : Gray;
    }

    /// <summary>Lets the graphics of that name leave; without a name, all.</summary>
    public void Remove(string name)
    {
        foreach (var layer in Layers.Where(layer => name == "" || layer.DefaultGraphic?.Name == name)) layer.Remove();
    }

    internal void Clear()
    {
        Layers.ForEach(layer => layer.Clear());
        (Talking, MakesRoom) = ("", false);
    }
}

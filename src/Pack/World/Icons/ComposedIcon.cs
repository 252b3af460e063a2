namespace Yorunami.Pack;

/// <summary>A square picture made of drawings laid over each other.</summary>
/// <param name="Path">Atlas and name, such as "BuffIcon/buff-10".</param>
internal sealed record ComposedIcon(string Path, float Size, IconLayer[] Layers)
{
    public Picture ToPicture(ContentTree content) =>
        new(ResourcePaths.NameOf(Path), new(Size), canvas => Array.ForEach(Layers, layer => layer.Draw(canvas, content, Size)));
}

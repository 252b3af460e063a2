namespace Yorunami.Pack;

/// <summary>A square icon that is made of several drawings, one on top of the other.</summary>
/// <param name="Path">The atlas and the name of the icon, such as "BuffIcon/buff-10".</param>
internal sealed record ComposedIcon(string Path, float Size, IconLayer[] Layers)
{
    public Picture ToPicture(ContentTree content) => new(ResourcePaths.NameOf(Path), new(Size), canvas =>
    {
        foreach (var layer in Layers) layer.Draw(canvas, content, Size);
    });
}

namespace Yorunami.Gallery;

/// <summary>
/// Shows the portraits of a unit's three forms and of a creature, beside a figure as large as on the home screen.
/// </summary>
public sealed class PortraitsPage : GalleryPage
{
    private static readonly string[] Names = ["homura", "homura-evolved", "homura-awakened", "pigeon-wind"];

    public override void Build(SceneObject canvas)
    {
        canvas.AddImage("IconResource/unit/minamo-evolved", new Rect(8, 8, 300, 400));
        foreach (var (index, name) in Names.Index())
        {
            canvas.AddImage("Game/Unit/Image/IconSmall/" + name, new Rect(8 + index * 160, 430, 156, 198));
            canvas.AddImage("Game/BattleUnitIcon/" + name, new Rect(330 + index % 2 * 120, 20 + index / 2 * 120, 112, 112));
        }
        Cast.Figure("yoru-awakened", canvas, new Vector3(320, -280, 0), size: 520);
    }
}

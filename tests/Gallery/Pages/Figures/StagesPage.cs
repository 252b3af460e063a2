/*
 * Makes a page for each map bundle and puts the same cast on each stage, so that the stages can be
 * compared. StageLens sets up the camera and turns places on the canvas into places on the floor,
 * where Build then puts the figures with their shadows.
 */
namespace Yorunami.Gallery;

/// <summary>Shows every battle stage, with eight moving figures and an effect, through a camera that sways.</summary>
public sealed class StagesPage : GalleryPage
{
    /// <summary>
    /// X and Y are places on the canvas, which FloorAt turns into points on the stage. The last
    /// player is the one that gets the effect.
    /// </summary>
    private static readonly (string Name, float X, float Y, string Clip)[] Players =
    [
        ("akari", 112, 398, "Idle"), ("suzuna", 262, 398, "Win"), ("minamo", 186, 508, "Run"), ("homura", 338, 508, "Dizzy"),
        ("crossing-dark", 926, 402, "Idle"), ("cone-fire", 876, 512, "Idle"), ("lantern-fire", 1006, 490, "Defend"),
        ("vending-water", 724, 500, "Win"),
    ];

    private string Map { get; init; } = "";

    public override string Name => $"Stage-{Map}";

    public override IEnumerable<GalleryPage> Leaves() => Cast.Bundles("Maps").Select(map => new StagesPage { Map = map });

    public override void Build(SceneObject canvas)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        StageLens.Fit(camera);
        // Goes from where Fit has left the camera to a point near its rest, and back, each way in
        // 2 seconds.
        camera.Transform.TweenLocalPosition(StageLens.RestPosition + new Vector3(0.08f, 0, 0.4f), 2)
            .Eased(Ease.InOutSine).Looped(backAndForth: true);
        Resources.Find<Template>($"Maps/{Map}/{Map}_Map")!.Copy();

        // ToList makes the figures at once and only once. Without it, each pass over the sequence
        // would make new ones.
        var figures = Players.Select(player =>
        {
            // Whoever stands left of the middle faces with 1, the others with -1, so the two sides
            // are turned opposite ways.
            var figure = Cast.Figure(
                player.Name, null, StageLens.FloorAt(player.X, player.Y), facing: player.X < Canvas.Width / 2 ? 1 : -1);
            new SceneObject("Shadow").Add<FigureShadow>().Figure = figure;
            Cast.Repeat(figure, player.Clip);
            return figure;
        }).ToList();
        Cast.Effect("hit-fire", figures[^1], "fire");
    }
}

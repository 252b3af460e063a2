namespace Yorunami.Gallery;

/// <summary>Shows every clip of the figures, on one page for each outfit and one for a creature.</summary>
public sealed class ClipsPage : GalleryPage
{
    private static readonly string[] Players = ["minamo", "homura", "akari", "gin", "heron-dark"];

    private string Player { get; init; } = "";

    public override string Name => $"Clips-{Player}";
    public override float ShotTime => 0.45f;

    public override IEnumerable<GalleryPage> Leaves() => Players.Select(player => new ClipsPage { Player = player });

    public override void Build(SceneObject canvas)
    {
        foreach (var (index, clip) in Resources.BuiltIn<Rig>("Figures/rig")!.Clips.Index())
        {
            var cell = Cast.Cell(canvas, index, 6, 3, clip.Name);
            var figure = Cast.Figure(Player, cell, new Vector3(0, -80, 0), size: 140);
            Cast.Repeat(figure, clip.Name);
        }
    }
}

/*
 * Makes a page for each combination of clip, form and shadow, which are 4 × 3 × 2 = 24. Leaves
 * sets the three properties, and Build puts the same units in the same cells each time, so that
 * pages can be compared place by place.
 */
namespace Yorunami.Gallery;

/// <summary>
/// Shows all units beside each other as they stand, cheer and fight, and the same as shadows, by which one must be able to tell
/// the units apart.
/// </summary>
public sealed class MannersPage : GalleryPage
{
    private const int Rows = 3;
    private const float Height = 118;

    private static readonly Color Paper = Color.FromRgb(0xF3EEF8);

    private string Clip { get; init; } = "";
    private string Form { get; init; } = "";
    private bool AreShadows { get; init; }

    public override string Name => $"Manners-{Clip}{Form}{(AreShadows ? "-Shadows" : "")}";

    public override float ShotTime => 0.4f;

    public override IEnumerable<GalleryPage> Leaves() =>
        from clip in new[] { "Rest", "Win", "Idle", "Defend" }
        from form in new[] { "", "-evolved", "-awakened" }
        from areShadows in new[] { true, false }
        select new MannersPage { Clip = clip, Form = form, AreShadows = areShadows };

    public override void Build(SceneObject canvas)
    {
        // Only names without a hyphen stay, as the form is added to them later: "homura" becomes
        // "homura-evolved". Those whose sheet has no Hero are left out. Each remaining unit needs
        // a figure in all three forms, or Cast.Figure fails.
        var units = Cast.Bundles("Units").Select(bundle => bundle["UM_".Length..])
            .Where(name => Resources.Find<FigureArt>($"Units/UM_{name}/{name}")!.Sheet.Hero != null && !name.Contains('-'))
            .ToList();
        // Rounds up, so that three rows hold them all: 21 units need 7 columns and 22 need 8.
        var columns = (units.Count + Rows - 1) / Rows;
        // The gallery's own ground is dark, and black figures would hardly stand out from it.
        if (AreShadows) canvas.AddObject("Paper", new Rect(0, 0, Canvas.Width, Canvas.Size.Y)).Add<Image>().Color = Paper;
        foreach (var (index, name) in units.Index())
        {
            var cell = Cast.Cell(canvas, index, columns, Rows, name);
            var figure = Cast.Figure(name + Form, cell, new Vector3(0, -78, 0), size: Height);
            if (AreShadows) figure.Tint = Color.Black;
            Cast.Repeat(figure, Clip);
        }
    }
}

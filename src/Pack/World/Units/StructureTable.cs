namespace Yorunami.Pack;

/// <summary>
/// Makes the table of figures. If units or enemies show the same figure in several sizes, there is a row for each size.
/// </summary>
/// <param name="fits">
/// The rows of fits.csv. Usually the game takes a figure's touch box and the place of its HP bar from the drawing. A row replaces
/// them for one figure.
/// </param>
internal sealed class StructureTable(List<SourceRow> fits)
{
    /// <summary>
    /// Columns that the tables of units and of enemies have: the points where a figure's skills begin, and where it is hit. They
    /// are 0, because the game finds these points on the figure itself.
    /// </summary>
    public static readonly object SkillPoints = new { attack_pos = "0,0,0", hit_pos = "0,0,0", fire_pos = "0,0,0" };

    private readonly Dictionary<(string Figure, double Zoom), int> ids = [];
    private readonly DerivedTable table = new("Unit/m_unit_structure_list");

    /// <summary>Checks that each row of fits.csv was used. To be called last, when all figures are registered.</summary>
    public DerivedTable Finish()
    {
        var unused = fits.Find(fit => !ids.ContainsKey(KeyOf(fit)));
        if (unused is not null) throw unused.Fault($"nobody is shown as '{unused["figure"]}' at the zoom {unused["zoom"]}");
        return table;
    }

    public int Register(string figure, double zoom = 1)
    {
        if (ids.TryGetValue((figure, zoom), out var known)) return known;

        var id = ids.Count + 1;
        ids[(figure, zoom)] = id;

        // Wherever one of the four values is 0, the game measures the figure itself.
        var fit = fits.Find(each => KeyOf(each) == (figure, zoom));
        var radius = fit?.Number("radius") ?? 0;
        var height = fit?.Number("height") ?? 0;
        table.Add(new
        {
            id, name = figure, description = "", radius, height,
            path = $"Units/UM_{figure}/{figure}",
            code_pos = "", animation = "", materials = "", material_pos = "", ui_offset_x = 0, ui_offset_y = 0,
            zoom, row_kind = 0,
            hp_pos_top = fit?["hp_pos_top"] ?? "0|0",
            hp_pos_bottom = fit?["hp_pos_bottom"] ?? "0|0",
        });
        return id;
    }

    private static (string Figure, double Zoom) KeyOf(SourceRow fit) => (fit["figure"], fit.Number("zoom"));
}

namespace Yorunami.Pack;

/// <summary>Makes the table of figures. There is a row for each size in which some unit or enemy shows a figure.</summary>
/// <param name="fits">The rows of fits.csv: measures of figures for which their own would not do.</param>
internal sealed class StructureTable(List<SourceRow> fits)
{
    /// <summary>
    /// The columns for points of a figure, in the tables of units and enemies. They stay at 0, since figures know them.
    /// </summary>
    public static readonly object Points = new { attack_pos = "0,0,0", hit_pos = "0,0,0", fire_pos = "0,0,0" };

    private readonly Dictionary<(string Figure, double Zoom), int> ids = [];
    private readonly DerivedTable table = new("Unit/m_unit_structure_list");

    /// <summary>Returns the table. It has to be called last, when all figures have their rows.</summary>
    public DerivedTable Finished()
    {
        var unused = fits.Find(fit => !ids.ContainsKey(KeyOf(fit)));
        if (unused is not null) throw unused.Fault($"nobody is shown as '{unused["figure"]}' at the zoom {unused["zoom"]}");
        return table;
    }

    /// <summary>Returns the id of a figure at a size, and adds its row when it is asked for the first time.</summary>
    public int Register(string figure, double zoom = 1)
    {
        if (ids.TryGetValue((figure, zoom), out var known)) return known;

        var id = ids.Count + 1;
        ids[(figure, zoom)] = id;

        // A 0 leaves a measure to the figure.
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

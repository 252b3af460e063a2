namespace Yorunami.Pack;

/// <summary>A row for each figure at each size that a unit or an enemy shows it in.</summary>
/// <param name="fits">Measures for the figures that should not go by their own.</param>
internal sealed class StructureTable(List<SourceRow> fits)
{
    /// <summary>Figures know their own points, so the rows' stay at the foot.</summary>
    public static readonly object Points = new { attack_pos = "0,0,0", hit_pos = "0,0,0", fire_pos = "0,0,0" };

    private readonly Dictionary<(string, double), int> ids = [];
    private readonly DerivedTable table = new("Unit/m_unit_structure_list");

    /// <summary>Ask when all figures have their ids.</summary>
    public DerivedTable Finished() => fits.Find(fit => !ids.ContainsKey(KeyOf(fit))) is { } stray
        ? throw stray.Fault($"nobody is shown as '{stray["figure"]}' at the zoom {stray["zoom"]}")
        : table;

    public int IdOf(string figure, double zoom = 1)
    {
        if (ids.TryGetValue((figure, zoom), out var known)) return known;
        var id = ids[(figure, zoom)] = ids.Count + 1;
        var fit = fits.Find(each => KeyOf(each) == (figure, zoom));
        table.Add(new
        {
            id, name = figure, description = "", radius = fit?.Number("radius") ?? 0, height = fit?.Number("height") ?? 0,
            path = $"Units/UM_{figure}/{figure}",
            code_pos = "", animation = "", materials = "", material_pos = "", ui_offset_x = 0, ui_offset_y = 0, zoom,
            row_kind = 0, hp_pos_top = fit?["hp_pos_top"] ?? "0|0", hp_pos_bottom = fit?["hp_pos_bottom"] ?? "0|0",
        });
        return id;
    }

    private static (string, double) KeyOf(SourceRow fit) => (fit["figure"], fit.Number("zoom"));
}

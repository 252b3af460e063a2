namespace Yorunami.Pack;

/// <summary>A row for each figure at each size that a unit or an enemy shows it in.</summary>
internal sealed class StructureTable
{
    /// <summary>Figures know their own points, so the rows' stay at the foot.</summary>
    public static readonly object Points = new { attack_pos = "0,0,0", hit_pos = "0,0,0", fire_pos = "0,0,0" };

    private readonly Dictionary<(string, double), int> ids = [];

    public DerivedTable Table { get; } = new("Unit/m_unit_structure_list");

    public int IdOf(string figure, double zoom = 1)
    {
        if (ids.TryGetValue((figure, zoom), out var known)) return known;
        var id = ids[(figure, zoom)] = ids.Count + 1;
        Table.Add(new
        {
            id, name = figure, description = "", radius = 0, height = 0, path = $"Units/UM_{figure}/{figure}",
            code_pos = "", animation = "", materials = "", material_pos = "", ui_offset_x = 0, ui_offset_y = 0, zoom,
            row_kind = 0, hp_pos_top = "0|0", hp_pos_bottom = "0|0",
        });
        return id;
    }
}

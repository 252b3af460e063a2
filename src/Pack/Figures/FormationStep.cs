using System.Text;

namespace Yorunami.Pack;

/// <summary>
/// Makes the templates of the formations in which units stand in a battle. formations.txt has the units' places on the screen,
/// and the templates get the points of the stage that are seen there.
/// </summary>
public sealed class FormationStep : PackStep
{
    private const string File = FigureSources.Stages + "/formations.txt";

    public override string[] RerunsOnChangesIn => ["Pack/Figures/FormationStep.cs", "Engine/Stages/StageLens.cs"];

    public override IEnumerable<PackJob> Plan(ContentTree content) =>
        [new PackJob("formations", [File], () => content.Rows(File).Select(row => Formation(row.Line, row.Cells)))];

    // A row has the formation's name, the scale of its units, and the place of each as x,y.
    private static PackedAsset Formation(int line, string[] cells)
    {
        if (cells.Length < 2 || !float.TryParse(cells[1], out var scale)) throw new ContentException(File, line, "no scale");
        if (scale > StageLens.LargestUnitScale)
            throw new ContentException(File, line, $"the scale {scale} is larger than {StageLens.LargestUnitScale}");

        var template = new StringBuilder("<Object>");
        foreach (var (slot, cell) in cells[2..].Index())
        {
            var parts = cell.Split(',');
            if (parts.Length != 2 || !float.TryParse(parts[0], out var x) || !float.TryParse(parts[1], out var y))
                throw new ContentException(File, line, $"'{cell}' is no place");

            var place = StageLens.FloorAt(x, y);
            template.Append($"""<BattleHero id="{slot + 1}" position="{place.X} 0 {place.Z}" scale="{scale}"/>""");
        }
        template.Append("</Object>");
        return new PackedAsset($"Game/Battle/Prefab/{cells[0]}{Template.Extension}", Encoding.UTF8.GetBytes(template.ToString()));
    }
}

using System.Text;

namespace Yorunami.Pack;

/// <summary>The formation templates, from the places that their units have in the picture.</summary>
public sealed class FormationStep : PackStep
{
    private const string File = FigureSources.Stages + "/formations.txt";

    public override string[] Code => ["Pack/Figures/FormationStep.cs", "Engine/Stages/StageLens.cs"];

    public override IEnumerable<PackJob> Plan(ContentTree content) =>
        [new PackJob("formations", [File], () => content.Rows(File).Select(row => Formation(row.Line, row.Cells)))];

    private static PackedAsset Formation(int line, string[] cells)
    {
        if (cells.Length < 2 || !float.TryParse(cells[1], out var size)) throw new ContentException(File, line, "no size");
        if (size > StageLens.LargestSize) throw new ContentException(File, line, $"{size} is larger than {StageLens.LargestSize}");
        var places = cells[2..].Select((cell, slot) =>
        {
            if (cell.Split(',') is not [var left, var top] || !float.TryParse(left, out var x) || !float.TryParse(top, out var y))
                throw new ContentException(File, line, $"'{cell}' is no place");
            var place = StageLens.FloorAt(x, y);
            return $"""<BattleHero id="{slot + 1}" position="{place.X} 0 {place.Z}" scale="{size}"/>""";
        });
        var template = $"<Object>{string.Concat(places)}</Object>";
        return new PackedAsset($"Game/Battle/Prefab/{cells[0]}{Template.Extension}", Encoding.UTF8.GetBytes(template));
    }
}

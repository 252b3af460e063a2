using System.Text.Json;

namespace Yorunami.Pack;

/// <summary>Makes the battle maps. Each is a drawing, cut into its layers, and a template that shows them.</summary>
public sealed class StageStep : PackStep
{
    private const string File = FigureSources.Stages + "/stages.json";
    private const string RainySky = "rain";

    private static readonly Rect Whole = new(0, 0, 1136, 640);

    // The part above the floor, whose far edge lies at 350. It reaches 2 units below that edge, so that no gap is seen there.
    private static readonly Rect AboveFloor = new(0, 0, 1136, 352);

    // The floor, which is repeated in the game. Its tile is drawn below the picture of the place.
    private static readonly Rect FloorTile = new(0, 704, 512, 512);

    public override string[] RerunsOnChangesIn => [.. FigureSources.Code, "Pack/Art/Collage.cs", "Engine/Stages/StageLayers.cs"];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var sources = new FigureSources(content);
        var collage = new Collage(content);
        var maps = sources.Json(File).Deserialize<Dictionary<string, MapEntry>>(ArtJson.Options)!;
        return maps.Select(map => new PackJob(
            map.Key,
            [File, .. collage.SourcesOf(map.Value.DrawingFile), $"{FigureSources.Fx}/{map.Value.Air.Sprite}.svg"],
            () => Map(sources, collage.Read(map.Value.DrawingFile), $"Maps/{map.Key}/{map.Key}_Map", map.Value)));
    }

    private static PackedAsset[] Map(FigureSources sources, string svg, string path, MapEntry entry)
    {
        string[] behind = [entry.Sky, "far", "landmark"];
        var backdrop = Recorder.Framed(Recorder.Groups(svg, [.. behind.Where(layer => layer != entry.Without)]), AboveFloor);
        var layers = new StageLayers(
            backdrop,
            Recorder.Framed(Recorder.Groups(svg, "mid"), AboveFloor),
            Recorder.Framed(Recorder.Groups(svg, "near"), Whole),
            Recorder.Framed(Recorder.Groups(svg, "floor"), FloorTile),
            Lamps.LightOf(backdrop) ?? PlaceLight.Plain,
            new StageLayers.Mote(
                entry.Air.Sprite, sources.FxPiece(entry.Air.Sprite), entry.Air.Colour, entry.Air.Size,
                IsLight: entry.Air.Sprite == "glow"),
            entry.BlowLight, Rains: entry.Sky == RainySky);
        var art = new PackedAsset(path + StageArt.Extension, ArtJson.Write(layers));
        return [art, OneObjectTemplate.Of(path, $"""<Stage Art="{path}"/>""")];
    }

    // Drawing: The name of the drawing, which several maps may share.
    // Without: The layer of the backdrop that this map leaves out, if any.
    // BlowLight: How strongly a blow lights up the floor.
    // Sky: The layer that is the map's sky. A drawing may have one for each weather.
    private sealed record MapEntry(string Drawing, string? Without, float BlowLight, Mote Air, string Sky = "sky")
    {
        public string DrawingFile => $"{FigureSources.Stages}/{Drawing}.svg";
    }

    private sealed record Mote(string Sprite, Color Colour, float Size);
}

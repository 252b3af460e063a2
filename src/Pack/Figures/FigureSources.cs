using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Pack;

public sealed class FigureSources(ContentTree content)
{
    public const string Units = "Figures/unit", Rig = "Figures/rig", Creatures = "Figures/creature";
    public const string Fx = "Figures/fx", Props = "Figures/props", Stages = "Figures/stages";
    public const string Icons = "Art/icon";

    /// <summary>The code that shapes figures. Every step that draws figures must rerun on changes in it.</summary>
    public static readonly string[] Code =
    [
        "Pack/Figures", "Engine/VectorArt/ArtJson.cs", "Engine/VectorArt/VectorPicture.cs", "Protocol/Content/PackedPaths.cs",
    ];

    /// <summary>
    /// The contents of a JSON file. Every call reads it anew, since jobs run in parallel and may not share these objects.
    /// </summary>
    public JsonObject Json(string file)
    {
        try
        {
            return JsonNode.Parse(content.ReadText(file))!.AsObject();
        }
        catch (JsonException fault)
        {
            throw new ContentException(file, (int)(fault.LineNumber ?? 0) + 1, fault.Message);
        }
    }

    public string Svg(string folder, string name) => content.ReadText($"{folder}/{name}.svg");

    public string SvgElements(string folder, string name) => Recorder.Inside(Svg(folder, name));

    /// <summary>A sprite for effects, drawn in a square of 128.</summary>
    /// <param name="name">The name of one of the effects' own drawings, or "props/NAME" or "icon/NAME".</param>
    public VectorPicture FxPiece(string name) => Recorder.PictureOf(name.Split('/') switch
    {
        ["props", var prop] => SvgElements(Props, prop),

        // Icons are drawn in a square of 48.
        ["icon", var icon] => $"""<g transform="scale(2.667)">{SvgElements(Icons, icon)}</g>""",
        _ => SvgElements(Fx, name),
    });
}

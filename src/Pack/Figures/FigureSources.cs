using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Pack;

/// <summary>The drawings and data under "Figures".</summary>
public sealed class FigureSources(ContentTree content)
{
    public const string Units = "Figures/unit", Rig = "Figures/rig", Creatures = "Figures/creature";
    public const string Fx = "Figures/fx", Props = "Figures/props", Stages = "Figures/stages";
    public const string Icons = "Art/icon";

    /// <summary>The code that shapes whatever is made from these sources.</summary>
    public static readonly string[] Code =
    [
        "Pack/Figures", "Engine/VectorArt/ArtJson.cs", "Engine/VectorArt/VectorPicture.cs", "Protocol/Content/PackedPaths.cs",
    ];

    /// <summary>Read anew at each call: jobs run side by side, and nodes are not made for that.</summary>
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

    public string Elements(string folder, string name) => Recorder.Inside(Svg(folder, name));

    /// <summary>An effect sprite in its square of 128: NAME, "props/NAME" or "icon/NAME" (drawn in 48).</summary>
    public VectorPicture FxPiece(string name) => Recorder.Piece(name.Split('/') switch
    {
        ["props", var prop] => Elements(Props, prop),
        ["icon", var icon] => $"""<g transform="scale(2.667)">{Elements(Icons, icon)}</g>""",
        _ => Elements(Fx, name),
    });
}

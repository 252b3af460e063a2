using System.Numerics;
using System.Text.Json;

namespace Yorunami.Pack;

/// <summary>Every form of every unit and every creature in every element: its pieces, its template and its faces.</summary>
public sealed class FigureStep : PackStep
{
    private static readonly Vector2 HeroFace = new(300, 250);
    private static readonly string[] SharedSources = [FigureSources.Fx + "/glow.svg", FigureSources.Fx + "/rays.svg"];

    public override string[] Code => 
    [
        .. FigureSources.Code, "Pack/Story/Pictures", "Pack/Art/Finish.cs", "Engine/Figures/FigureSheet.cs", "Engine/Assets/SpriteEntry.cs",
    ];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var sources = new FigureSources(content);
        string[] heroFiles =
        [
            .. SharedSources, RigStep.LayoutFile, MannerMaker.PosesFile, .. content.Files(FigureSources.Units, "*.svg"),
            .. content.Files(FigureSources.Rig, "*.svg"),
        ];
        return HeroRecipe.All(sources)
            .Select(recipe => new PackJob(recipe.Name, heroFiles, () => Hero(sources, recipe)) { Settings = recipe.Fingerprint })
            .Concat(HeroRecipe.Players(sources).Select(recipe =>
                new PackJob("player " + recipe.Name, heroFiles, () => PlayerHeads(recipe)) { Settings = recipe.Fingerprint }))
            .Concat(CreatureJobs(sources));
    }

    private static IEnumerable<PackedAsset> PlayerHeads(HeroRecipe recipe)
    {
        var faces = new FacePictures(recipe["element"], Recorder.Piece(recipe.Still()), HeroFace, zoom: 1);
        return
        [
            faces.IconAt($"Game/CommonUI/dfultUserIcon{(recipe.Name == "man" ? 1 : 2)}"),
            faces.PhotoAt($"Game/CommonUI/photo-{recipe.Name}"),
        ];
    }

    private static IEnumerable<PackJob> CreatureJobs(FigureSources sources)
    {
        var book = sources.Json(CreatureRecipe.File);
        foreach (var entry in book["creatures"]!.AsArray())
        {
            foreach (var (element, colours) in book["palettes"]!.AsObject())
            {
                var recipe = entry.Deserialize<CreatureRecipe>(ArtJson.Options)!;
                var palette = new Palette(book["keys"]!, [colours, entry!["palettes"]?[element]]);
                string[] files = [.. SharedSources, $"{FigureSources.Creatures}/{recipe.Id}.svg"];
                yield return new PackJob($"{recipe.Id}-{element}", files, () => Creature(sources, recipe, element, palette))
                {
                    Settings = $"{entry}{colours}{book["keys"]}",
                };
            }
        }
    }

    private static IEnumerable<PackedAsset> Hero(FigureSources sources, HeroRecipe recipe)
    {
        var zoom = recipe.Form switch { "awakened" => 0.72f, "evolved" => 0.86f, _ => 1 };
        var rays = recipe.Form == "awakened"
            ? Recorder.Piece($"""<g opacity=".55">{sources.Elements(FigureSources.Fx, "rays")}</g>""")
            : null;
        var sheet = new HeroCutter(sources, recipe).Cut();
        var faces = new FacePictures(recipe["element"], Recorder.Piece(recipe.Still()), HeroFace, zoom, rays, sheet.Crown);
        return [.. Figure(recipe.Name, sheet), .. faces.Pack(recipe.Name), .. Prop(recipe)];
    }

    /// <summary>The thing that the unit always has with it.</summary>
    private static IEnumerable<PackedAsset> Prop(HeroRecipe recipe) => recipe.Form == "" && recipe.Props.FirstOrDefault().Value is { } prop
        ? [ShelfThing.Of(recipe.Name, Recorder.Piece(recipe.Palette.Paint(recipe.Part($"prop-{prop}"))))]
        : [];

    private static IEnumerable<PackedAsset> Creature(
        FigureSources sources, CreatureRecipe recipe, string element, Palette palette)
    {
        var name = $"{recipe.Id}-{element}";
        var svg = palette.Paint(sources.Svg(FigureSources.Creatures, recipe.Id));
        var face = new Vector2(recipe.Face.X, recipe.Face.Y);
        var faces = new FacePictures(element, Recorder.Piece(Recorder.Inside(svg)), face, recipe.Face.Z / FacePictures.IconScale);
        return [.. Figure(name, recipe.Cut(svg, sources.FxPiece("glow"))), .. faces.Pack(name)];
    }

    private static PackedAsset[] Figure(string name, FigureSheet sheet)
    {
        var path = $"Units/UM_{name}/{name}";
        return
        [
            new PackedAsset(path + FigureArt.Extension, ArtJson.Write(sheet)),
            OneObjectTemplate.Of(path, $"""<Figure Art="{path}" Rig="{RigStep.Path}"/>"""),
        ];
    }
}

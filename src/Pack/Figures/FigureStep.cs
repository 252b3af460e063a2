using System.Numerics;
using System.Text.Json;

namespace Yorunami.Pack;

/// <summary>
/// Makes the figures: every form of every unit, and every creature in every element. Each gets its pieces, a template, and the
/// pictures of its face.
/// </summary>
public sealed class FigureStep : PackStep
{
    private static readonly string[] SharedSources = [FigureSources.Fx + "/glow.svg", FigureSources.Fx + "/rays.svg"];

    // The code of the story's pictures and the Finish draw the things for the shelf of a guild.
    public override string[] RerunsOnChangesIn =>
    [
        .. FigureSources.Code, "Pack/Story/Pictures", "Pack/Art/Finish.cs", "Engine/Figures/FigureSheet.cs",
        "Engine/Assets/SpriteEntry.cs",
    ];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var sources = new FigureSources(content);
        FigureCheck.Run(new WorldSources(content), sources);
        string[] heroFiles =
        [
            .. SharedSources, RigStep.LayoutFile, MannerMaker.PosesFile, .. content.Files(FigureSources.Units, "*.svg"),
            .. content.Files(FigureSources.Rig, "*.svg"),
        ];
        return
        [
            .. HeroRecipe.All(sources).Select(recipe => HeroJob(recipe.Name, recipe, () => Hero(sources, recipe))),
            .. HeroRecipe.Players(sources).Select(recipe => HeroJob("player " + recipe.Name, recipe, () => DefaultIcon(recipe))),
            .. CreatureJobs(sources),
        ];

        PackJob HeroJob(string name, HeroRecipe recipe, Func<IEnumerable<PackedAsset>> make) =>
            new(name, heroFiles, make) { OtherInputs = recipe.Fingerprint };
    }

    private static IEnumerable<PackedAsset> DefaultIcon(HeroRecipe recipe)
    {
        var faces = new FacePictures(recipe["element"], Recorder.Piece(recipe.Still()), HeroRecipe.Face, zoom: 1);

        // The client asks for these names.
        var number = recipe.Name == "man" ? 1 : 2;
        return [faces.IconAt($"Game/CommonUI/dfultUserIcon{number}"), faces.PhotoAt($"Game/CommonUI/photo-{recipe.Name}")];
    }

    private static IEnumerable<PackJob> CreatureJobs(FigureSources sources)
    {
        var book = sources.Json(CreatureRecipe.File);
        foreach (var entry in book["creatures"]!.AsArray())
        {
            foreach (var (element, colours) in book["palettes"]!.AsObject())
            {
                // Each job gets a recipe of its own, since jobs run in parallel and JSON objects may not be shared.
                var recipe = entry.Deserialize<CreatureRecipe>(ArtJson.Options)!;
                var palette = new Palette(book["keys"]!, [colours, entry!["palettes"]?[element]]);
                string[] files = [.. SharedSources, $"{FigureSources.Creatures}/{recipe.Id}.svg"];
                yield return new PackJob($"{recipe.Id}-{element}", files, () => Creature(sources, recipe, element, palette))
                {
                    OtherInputs = $"{entry}{colours}{book["keys"]}",
                };
            }
        }
    }

    private static IEnumerable<PackedAsset> Hero(FigureSources sources, HeroRecipe recipe)
    {
        // The later the form, the more of the figure is in the pictures of its face.
        var zoom = recipe.Form switch { "awakened" => 0.72f, "evolved" => 0.86f, _ => 1 };
        VectorPicture? rays = null;
        if (recipe.Form == "awakened")
            rays = Recorder.Piece($"""<g opacity=".55">{sources.SvgElements(FigureSources.Fx, "rays")}</g>""");

        var sheet = new HeroCutter(sources, recipe).Cut();
        var faces = new FacePictures(recipe["element"], Recorder.Piece(recipe.Still()), HeroRecipe.Face, zoom, rays, sheet.Crown);
        return [.. Figure(recipe.Name, sheet), .. faces.Pack(recipe.Name), .. ThingForShelf(recipe)];
    }

    // The picture of the thing that a unit has with it, for the shelf of a guild. All forms of the unit share the thing, so only
    // the first one makes it.
    private static PackedAsset[] ThingForShelf(HeroRecipe recipe)
    {
        var name = recipe.Props.FirstOrDefault().Value;
        if (name is null || recipe.Form != "") return [];

        var drawing = recipe.Palette.Paint(recipe.Part($"prop-{name}"));
        return [ShelfThing.Of(recipe.Name, Recorder.Piece(drawing))];
    }

    private static IEnumerable<PackedAsset> Creature(
        FigureSources sources, CreatureRecipe recipe, string element, Palette palette)
    {
        var name = $"{recipe.Id}-{element}";
        var svg = palette.Paint(sources.Svg(FigureSources.Creatures, recipe.Id));
        var faces = new FacePictures(element, Recorder.Piece(Recorder.Inside(svg)), recipe.FaceView.Point, recipe.FaceView.Zoom);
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

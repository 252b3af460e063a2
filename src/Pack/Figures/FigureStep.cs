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

    // ShelfThing, which draws the things for a guild's shelf, uses the story's pictures and Finish.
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
        var faces = new FacePictures(recipe["element"], Recorder.PictureOf(recipe.WholeFigure()), HeroRecipe.FaceMiddle, zoom: 1);

        // The client asks for these names.
        var number = recipe.Name == "man" ? 1 : 2;
        return [faces.IconAt($"Game/CommonUI/dfultUserIcon{number}"), faces.PhotoAt($"Game/CommonUI/photo-{recipe.Name}")];
    }

    private static IEnumerable<PackJob> CreatureJobs(FigureSources sources)
    {
        var book = sources.Json(CreatureRecipe.File);
        var keyColours = book["keys"]!;
        foreach (var entry in book["creatures"]!.AsArray())
        {
            foreach (var (element, elementColours) in book["palettes"]!.AsObject())
            {
                // Each job gets a recipe of its own, since jobs run in parallel and JSON objects may not be shared.
                var recipe = entry.Deserialize<CreatureRecipe>(ArtJson.Options)!;
                var creaturesOwnColours = entry!["palettes"]?[element];
                var palette = new Palette(keyColours, [elementColours, creaturesOwnColours]);
                string[] files = [.. SharedSources, $"{FigureSources.Creatures}/{recipe.Id}.svg"];
                yield return new PackJob($"{recipe.Id}-{element}", files, () => Creature(sources, recipe, element, palette))
                {
                    OtherInputs = $"{entry}{elementColours}{keyColours}",
                };
            }
        }
    }

    private static IEnumerable<PackedAsset> Hero(FigureSources sources, HeroRecipe recipe)
    {
        var zoom = recipe.Form switch { "awakened" => 0.72f, "evolved" => 0.86f, _ => 1 };
        VectorPicture? rays = null;
        if (recipe.Form == "awakened")
            rays = Recorder.PictureOf($"""<g opacity=".55">{sources.SvgElements(FigureSources.Fx, "rays")}</g>""");

        var sheet = new HeroCutter(sources, recipe).Cut();
        var figure = Recorder.PictureOf(recipe.WholeFigure());
        var faces = new FacePictures(recipe["element"], figure, HeroRecipe.FaceMiddle, zoom, rays, headTop: sheet.Crown);
        return [.. Figure(recipe.Name, sheet), .. faces.Pack(recipe.Name), .. ThingForShelf(recipe)];
    }

    // The picture of the thing that a unit has with it, for the shelf of a guild. All forms of the unit share the thing, so only
    // the first one makes it.
    private static PackedAsset[] ThingForShelf(HeroRecipe recipe)
    {
        var name = recipe.Props.FirstOrDefault().Value;
        if (name is null || recipe.Form != "") return [];

        var drawing = recipe.Palette.Paint(recipe.Part($"prop-{name}"));
        return [ShelfThing.Of(recipe.Name, Recorder.PictureOf(drawing))];
    }

    private static IEnumerable<PackedAsset> Creature(
        FigureSources sources, CreatureRecipe recipe, string element, Palette palette)
    {
        var name = $"{recipe.Id}-{element}";
        var svg = palette.Paint(sources.Svg(FigureSources.Creatures, recipe.Id));
        var figure = Recorder.PictureOf(Recorder.Inside(svg));
        var faces = new FacePictures(element, figure, recipe.FaceView.Point, recipe.FaceView.Zoom);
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

namespace Yorunami.Pack;

/// <summary>Makes the story's scenes from their table: a scenario for each, and the pictures and sounds that they use.</summary>
public sealed class StoryStep : PackStep
{
    /// <summary>The label of the player among the speakers. In the list of past lines, the player's answers have it.</summary>
    internal const string PlayerLabel = "dj";

    private const string Effects = "NovraSound/SE";

    public override string[] RerunsOnChangesIn =>
        ["Pack/Story", "Pack/Art", "Protocol/Content/StoryFiles.cs", .. FigureSources.Code];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var world = new WorldSources(content);
        var script = new Script(world);

        // While a scene is directed, the assets remember what it uses. So all scenes have to be directed before the jobs below
        // are listed.
        var assets = new StoryAssets(content, world["lights"]);
        var tables = new Dictionary<string, string>();
        foreach (var scene in script.Scenes) tables.Add("Scenario/" + scene.Label, new Director(scene, assets).Direct());
        tables["Characters"] = CharacterTable(script);
        var looks = script.People.ToDictionary(person => person, new LookBook(content, world).Of);
        return
        [
            new("scenarios", [], () => tables.Select(table => PackedAsset.Text(StoryFiles.Folder + table.Key, table.Value)))
            {
                OtherInputs = string.Concat(tables),
            },
            new("sounds", assets.SoundFiles.Values, () =>
                assets.SoundFiles.Select(sound => Effect(content, sound.Key, sound.Value))),
            .. assets.PlaceFiles.Select(place => PlaceJob(content, place.Key, place.Value)),
            .. assets.ThingFiles.Select(thing => ThingJob(content, thing.Key, thing.Value)),
            new Stills(content, script, assets, looks).Job(),
            .. looks.Select(each => PortraitJob(each.Key, each.Value, [.. script.ExpressionsOf(each.Key)])),
        ];
    }

    // All effects share one bundle, which the client looks for under NovraSound/SE/SE.
    private static PackedAsset Effect(ContentTree content, string name, string file) =>
        new($"{Effects}/{name}.ogg", content.ReadBytes(file)) { Destination = Effects + "/SE" };

    private static PackJob PlaceJob(ContentTree content, string name, string file) =>
        new("place " + name, new Collage(content).SourcesOf(file), () => Scenery.Place(content, name, file));

    private static PackJob ThingJob(ContentTree content, string name, string file) =>
        new("thing " + name, [file], () => Scenery.Thing(content, name, file));

    private static PackJob PortraitJob(Person person, Look look, List<Expression> expressions) =>
        new("portrait " + person.Id, look.Sources, () => new Portrait(person, look).Pack(expressions))
        {
            OtherInputs = look.Fingerprint + person.Element + string.Concat(expressions),
        };

    private static string CharacterTable(Script script)
    {
        // Top and Foot are the colours between which the speaker's name tag fades.
        var table = new TabTable("Label", "Name", "Top", "Foot", "Mark", "Icon");
        table.Add(new
        {
            Label = PlayerLabel, Name = StoryFiles.PlayerName, Top = "#FF8A55", Foot = "#FF4468", Icon = "story/reader",
        });
        foreach (var person in script.People)
        {
            // Somebody who is only heard has no element's colours, but a violet of their own.
            var (_, main, deep) = person.HasFigure ? FacePictures.ColoursOf(person.Element) : (0u, 0x5B4BB8u, 0x2A2163u);
            table.Add(new
            {
                Label = person.Id, person.Name, Top = $"#{main:X6}", Foot = $"#{deep:X6}",
                person.Mark, Icon = $"Game/{person.RoleAtlas}/thum",
            });
        }
        return table.ToString();
    }
}

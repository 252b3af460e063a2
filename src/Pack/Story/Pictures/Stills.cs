using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>
/// Makes the small pictures of the story log: a still for each quest and each opening of a chapter, strips with the places where
/// chapters begin and where people are met, and the creatures that sleep on the shelf where chapters are still missing.
/// </summary>
internal sealed class Stills(ContentTree content, Script script, StoryAssets assets, Dictionary<Person, Look> looks)
{
    private const float FaceScale = 0.25f, SleeperHeight = 62;

    // Higher sleepers are shrunk to fit. All others have the same scale, so that small creatures look small.
    private const float LargestUnshrunkSleeper = 720;

    private static readonly Vector2 StillSize = new(120, 76), FacePlace = new(80, 34);
    private static readonly Vector2 ChapterStripSize = new(694, 136), MeetingStripSize = new(324, 96), SleeperSize = new(84, 68);
    private static readonly string[] Sleepers = ["otama", "lantern", "umbrella", "cassette", "cone", "pigeon"];

    private readonly Dictionary<string, Drawing> knownDrawings = [];

    // The drawing and the colour of the light for each FirstPlace, which is written PLACE-LIGHT.
    private readonly Dictionary<string, (string Drawing, string Light)> views = script.Scenes
        .Where(scene => scene.FirstPlace != "").DistinctBy(scene => scene.FirstPlace)
        .ToDictionary(scene => scene.FirstPlace, scene => (assets.Place(scene.Lines[0].Row), assets.Light(scene.Lines[0].Row)));

    public PackJob Job()
    {
        var sections = script.Scenes.Where(scene => scene.Chapter > 0)
            .GroupBy(scene => scene.SectionId, (id, scenes) => SectionOf(id, [.. scenes])).ToList();
        var sources = assets.PlaceFiles.Values.SelectMany(new Collage(content).SourcesOf)
            .Concat(looks.Values.SelectMany(look => look.Sources));
        IEnumerable<string> otherInputs =
        [
            .. sections.Select(section => $"{section.Id}{section.Place}{section.Star.Id}"),
            .. views.Select(view => $"{view}"),
            .. looks.Values.Select(look => look.Fingerprint),
        ];
        return new PackJob("stills", sources.Distinct(), () => Atlas.Pack("Game/StoryStills", Pictures(sections)))
        {
            OtherInputs = string.Concat(otherInputs),
        };
    }

    private IEnumerable<Picture> Pictures(List<LogSection> sections)
    {
        var openings = sections.Where(section => section.IsOpening);
        var sleepers = script.People.Where(person => Sleepers.Contains(person.Id));
        return
        [
            .. sections.Select(section => Still(section.Id, section.Place, section.Star)),
            .. openings.Select(opening => Strip($"head-{opening.Id}", opening.Place, ChapterStripSize)),
            .. views.Keys.Select(place => Strip("met-" + place, place, MeetingStripSize)),
            .. sleepers.Select(Sleeper),
        ];
    }

    private LogSection SectionOf(int id, List<Scene> scenes)
    {
        var place = scenes.Select(scene => scene.FirstPlace).FirstOrDefault(place => place != "");
        if (place is not null && StarOf(scenes) is { } star) return new(id, place, star, IsOpening: scenes[0].Quest == 0);

        const string Problem = "of a quest's scenes, one has to begin in a place, and somebody with a figure has to speak";
        throw scenes[0].Lines[0].Row.Fault(Problem);
    }

    // The person whom a section's still shows: of those who speak for the first time in these scenes, the one who says the most.
    // If nobody speaks for the first time, it is whoever says the most in these scenes.
    private Person? StarOf(List<Scene> scenes)
    {
        var speakers = scenes.SelectMany(scene => scene.Lines).Select(line => line.Speaker).OfType<Person>();
        return speakers.Where(person => person.HasFigure).CountBy(person => person)
            .OrderByDescending(each => scenes.Contains(script.MeetingOf(each.Key)))
            .ThenByDescending(each => each.Value)
            .FirstOrDefault().Key;
    }

    private Picture Still(int id, string place, Person star) => new($"section-{id}", StillSize, canvas =>
    {
        var look = looks[star];
        LabelShape.Clip(canvas, StillSize, radius: 9, cut: 11);
        Cover(canvas, StillSize, place);

        // Every other still smiles, so that they don't all look alike.
        var expression = id % 2 == 0 ? Expression.Smile : Expression.Normal;
        Sticker.Draw(canvas, Recorder.PictureOf(look.Whole(expression)),
            new Placing(look.FaceView.Point, FacePlace, FaceScale * look.FaceView.Zoom), rim: 2);
    });

    // A picture of a place that is darker towards the left, where a title will stand.
    private Picture Strip(string name, string place, Vector2 size) => new(name, size, canvas =>
    {
        LabelShape.Clip(canvas, size, radius: 12, cut: 16);
        Cover(canvas, size, place);
        var night = new SKColor(0x120D33);
        using var shade = SKShader.CreateLinearGradient(
            default, new SKPoint(size.X, 0), [night.WithAlpha(210), night.WithAlpha(76), night.WithAlpha(0)], [0, 0.55f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shade };
        canvas.DrawPaint(paint);
    });

    private Picture Sleeper(Person person) => new("sleeper-" + person.Id, SleeperSize, canvas =>
    {
        var look = looks[person];
        var faceWithClosedEyes = look.Face(Expression.Normal, PictureMotion.Blink);
        var figure = Recorder.PictureOf(look.Body + faceWithClosedEyes);
        var foot = new Vector2(figure.Bounds.Centre.X, figure.Bounds.Max.Y);

        var scale = SleeperHeight / Math.Max(figure.Bounds.Height, LargestUnshrunkSleeper);
        Sticker.Draw(canvas, figure, new Placing(foot, new Vector2(SleeperSize.X / 2, SleeperSize.Y - 3), scale), rim: 2);
    });

    private void Cover(SKCanvas canvas, Vector2 size, string place)
    {
        var (drawing, light) = views[place];
        PlaceDrawing(drawing).Cover(canvas, size);
        if (light != "") canvas.DrawColor(SKColor.Parse(light), SKBlendMode.Multiply);
    }

    private Drawing PlaceDrawing(string name)
    {
        if (knownDrawings.TryGetValue(name, out var known)) return known;

        var drawing = new Drawing(new Collage(content).Read(assets.PlaceFiles[name]));
        knownDrawings[name] = drawing;
        return drawing;
    }

    private sealed record LogSection(int Id, string Place, Person Star, bool IsOpening);
}

using System.Numerics;
using System.Xml.Linq;

namespace Yorunami.Pack;

/// <summary>Makes the pictures of the places, cut into their layers, and of the things that are held up in a scene.</summary>
internal static class Scenery
{
    // Figures are cut off at a line behind the text box. This is the height of a thing's middle above that line.
    private const float ThingAboveCut = 350;

    private static readonly Rect Screen = new(0, 0, 1136, 640);

    /// <summary>The layers of a place, and the whole place as a single picture for the screens.</summary>
    public static IEnumerable<PackedAsset> Place(ContentTree content, string name, string file)
    {
        var svg = new Collage(content).Read(file);
        var set = new PictureSet(name);
        foreach (var group in XElement.Parse(svg).Elements().Where(element => element.Name.LocalName == "g"))
        {
            var id = (string)group.Attribute("id")!;
            if (!Enum.TryParse((string?)group.Attribute("data-motion") ?? "none", ignoreCase: true, out PictureMotion motion))
                throw new ContentException(file, $"the layer '{id}' has an unknown motion");

            var layer = Recorder.PictureOf(Recorder.Groups(svg, id));
            var parallax = (float?)group.Attribute("data-move") ?? 0;
            set.Add(name, $"BG/{name}-{id}", CroppedToScreen(layer), motion, parallax);
        }
        return [.. set.Assets, PictureSet.Sprite("Game/novra/" + name, Recorder.Framed(Recorder.Inside(svg), Screen))];
    }

    public static IEnumerable<PackedAsset> Thing(ContentTree content, string name, string file)
    {
        using var drawing = Recorder.Parse(Recorder.Inside(content.ReadText(file)));
        var bounds = Recorder.Measure(drawing);
        var placing = new Placing(bounds.Centre, new(0, -ThingAboveCut), Scale: 1);
        var set = new PictureSet(name);
        set.AddPainted(
            name, "Event/" + name, Sticker.FrameOf(bounds, placing), canvas => Sticker.Draw(canvas, drawing, placing));
        return set.Assets;
    }

    private static VectorPicture CroppedToScreen(VectorPicture layer) => layer with
    {
        Bounds = Rect.Between(Vector2.Max(layer.Bounds.Min, Screen.Min), Vector2.Min(layer.Bounds.Max, Screen.Max)),
    };
}

using System.Text.RegularExpressions;

namespace Yorunami.Tour;

/// <summary>
/// What is wrong with a screen as it stands: bare keys, missing pictures, texts that are cut or overlap, covered faces.
/// </summary>
public static partial class Looks
{
    // The alpha above which a text is meant to be read, and a picture hides what is behind it.
    private const float Legible = 0.5f, Covering = 0.3f;

    // In pixels.
    private const float Slack = 3, SmallestSize = 9;

    /// <summary>
    /// The faults that are there now and also a moment later, at the same place. So things that only pass on their way are none.
    /// </summary>
    public static List<string> LastingFaults(Journey game)
    {
        var first = Faults();
        if (first.Count > 0) game.Wait(0.4);
        return [.. first.Intersect(Faults()).DistinctBy(fault => fault.Split(" at (")[0])];
    }

    private static List<string> Faults()
    {
        // Only what lies in front of the last screen-filling picture can be seen.
        var all = Sighting.All();
        var front = all[Math.Max(0, all.FindLastIndex(HidesAllBehind))..];
        var visible = front.FindAll(each => each is { Alpha: > 0, Area: { Width: > 0, Height: > 0 } });
        var texts = front.Index().Where(each => each.Item is { Graphic: Text, Alpha: > Legible })
            .Select(each => new SeenText(each.Item, each.Index)).Where(text => text.Seen.Count > 0).ToList();
        return
        [
            .. visible.SelectMany(PictureFaults),
            .. texts.SelectMany(text => TextFaults(text).Select(fault => $"{text} {fault} {At(text.Seen[0])}")),
            .. texts.SelectMany((lower, index) => texts.Skip(index + 1).SelectMany(upper => Overlap(lower, upper, front))),
            .. FigureLooks.Faults(front),
        ];
    }

    private static bool HidesAllBehind(Sighting each) =>
        each is { Graphic: Image { Touchable: true }, Alpha: > Covering }
            && Vector2.Distance(each.Area.Size, Screen.Size) < Slack;

    private static IEnumerable<string> PictureFaults(Sighting each)
    {
        var fault = each.Graphic switch
        {
            Image { Sprite: { } sprite } when sprite == null || sprite.Texture == null => "shows a released picture",
            GameImage { isNetWork: false, m_atlasName: [_, ..] atlas, m_spriteName: [_, ..] name }
                when !Exists($"Game/{atlas}/{name}") => $"lacks its picture Game/{atlas}/{name}",
            GameImage { Sprite: null } when each.Alpha > Legible => "is a bare box: it was given no picture",
            _ => null,
        };
        return fault is null ? [] : [$"{PathOf(each.Graphic)} {fault} {At(each.Area)}"];
    }

    private static bool Exists(string path)
    {
        var sprite = ResoucesManage.LoadSprite(path);
        if (sprite != null) ResoucesManage.DestroySprite(path, sprite);
        return sprite != null;
    }

    private static IEnumerable<string> TextFaults(SeenText seen)
    {
        var text = seen.Text;
        if (text.Owner.GetInParents<InputField>() != null) yield break;
        if (IsBareKey(text.Value)) yield return "is a bare key";
        if (text.Style.Markup && Placeholder().IsMatch(text.Value)) yield return "has a place that was not filled";
        if (text.ShownSize < Math.Min(SmallestSize, text.FontSize)) yield return $"has shrunk to size {text.ShownSize:0.#}";

        var overflow = seen.Overflow();
        if (overflow > Slack) yield return $"runs {overflow:0} px out of its box";

        var cut = seen.Cut();
        if (cut > Slack) yield return $"loses {cut:0} px to a mask or the screen's edge";
    }

    // Whether a key of the language table is shown in place of its text.
    private static bool IsBareKey(string words)
    {
        if (words.Contains("no find!")) return true;
        return KeyLike().IsMatch(words) && LanguageManager.Find(words) is { } text && text != words;
    }

    private static IEnumerable<string> Overlap(SeenText lower, SeenText upper, List<Sighting> front)
    {
        // The same words twice are a shadow, a glow or a fill.
        if (lower.Text.Value == upper.Text.Value) yield break;
        if (!SeenText.Meet(lower.Bounds, upper.Bounds)) yield break;

        // A picture between the two may hide the lower text.
        var between = front[lower.Order..upper.Order].FindAll(each => each is { Graphic: Image, Alpha: > Covering });
        foreach (var shared in lower.Seen.SelectMany(_ => upper.Seen, (one, other) => one.Intersect(other)))
        {
            if (shared is not { Width: > Slack, Height: > Slack }) continue;
            if (between.Exists(cover => cover.Area.Contains(shared.Centre))) continue;

            yield return $"{upper} overlaps {lower} {At(shared)}";
            yield break;
        }
    }

    /// <summary>The path of a component's object in the scene, without the part that all screens share.</summary>
    internal static string PathOf(Component component) => component.Owner.Path.Split("uIContainer/")[^1];

    // From the upper left, as in the pictures and the templates.
    private static string At(Rect place) => $"at ({place.X:0}, {Screen.Size.Y - place.Max.Y:0})";

    [GeneratedRegex(@"^[a-z][\w.?]{3,}$")]
    private static partial Regex KeyLike();

    [GeneratedRegex(@"\{\d(:\w+)?\}")]
    private static partial Regex Placeholder();
}

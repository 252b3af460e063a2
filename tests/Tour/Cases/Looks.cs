using System.Text.RegularExpressions;

namespace Yorunami.Tour;

/// <summary>
/// What is wrong with a screen as it stands: bare keys, missing pictures, texts that are cut or overlap, covered faces.
/// </summary>
public static partial class Looks
{
    private const float Legible = 0.5f, Covering = 0.3f, Slack = 3, SmallestSize = 9;

    /// <summary>The faults that are there now and, at the same place, a moment later: what moves may pass anywhere.</summary>
    public static List<string> LastingFaults(Journey game)
    {
        var first = Faults();
        if (first.Count > 0) game.Wait(0.4);
        return [.. first.Intersect(Faults()).DistinctBy(fault => fault.Split(" at (")[0])];
    }

    private static List<string> Faults()
    {
        var all = Sighting.All();
        var front = all[Math.Max(0, all.FindLastIndex(HidesAllBehind))..];
        var texts = front.Index().Where(each => each.Item is { Graphic: Text, Alpha: > Legible })
            .Select(each => new SeenText(each.Item, each.Index)).Where(text => text.Seen.Count > 0).ToList();
        return
        [
            .. front.Where(each => each is { Alpha: > 0, Area: { Width: > 0, Height: > 0 } }).SelectMany(PictureFaults),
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
        if (seen.Overflow() is var beyond && beyond > Slack) yield return $"runs {beyond:0} px out of its box";
        if (seen.Cut() is var cut && cut > Slack) yield return $"loses {cut:0} px to a mask or the screen's edge";
    }

    private static bool IsBareKey(string words) =>
        words.Contains("no find!") || KeyLike().IsMatch(words) && (LanguageManager.Find(words) ?? words) != words;

    private static IEnumerable<string> Overlap(SeenText lower, SeenText upper, List<Sighting> front)
    {
        // The same words twice are a shadow, a glow or a fill.
        if (lower.Text.Value == upper.Text.Value || !SeenText.Meet(lower.Bounds, upper.Bounds)) return [];
        var between = front[lower.Order..upper.Order].FindAll(each => each is { Graphic: Image, Alpha: > Covering });
        return lower.Seen.SelectMany(_ => upper.Seen, (a, b) => a.Intersect(b))
            .Where(shared => shared is { Width: > Slack, Height: > Slack })
            .Where(shared => !between.Exists(cover => cover.Area.Contains(shared.Centre)))
            .Take(1).Select(shared => $"{upper} overlaps {lower} {At(shared)}");
    }

    internal static string PathOf(Component component) => component.Owner.Path.Split("uIContainer/")[^1];

    // From the upper left, as in the pictures and the templates.
    private static string At(Rect place) => $"at ({place.X:0}, {Screen.Size.Y - place.Max.Y:0})";

    [GeneratedRegex(@"^[a-z][\w.?]{3,}$")]
    private static partial Regex KeyLike();

    [GeneratedRegex(@"\{\d(:\w+)?\}")]
    private static partial Regex Placeholder();
}

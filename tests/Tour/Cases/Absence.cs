using System.Text.RegularExpressions;

namespace Yorunami.Tour;

/// <summary>What a player finds who comes back to a stop after the machine has slept.</summary>
public static partial class Absence
{
    public const double Seconds = 60;

    private const double Moment = 4, LongestRound = 20;
    private const float Legible = 0.5f;

    /// <summary>The same screen must be there, and the same texts: but for numbers, and for what changes by itself.</summary>
    public static List<string> Traces(Visit visit) => Traces(visit, losesLines: false);

    /// <summary>The same when no connection has outlasted the sleep. What was under way with others has then ended.</summary>
    public static List<string> TracesOfLostLines(Visit visit) => Traces(visit, losesLines: true);

    private static List<string> Traces(Visit visit, bool losesLines)
    {
        var (game, texts) = (visit.Game, Texts());
        game.Wait(Moment);
        if (visit.View == null) return [];
        texts.IntersectWith(Texts());

        var isLetGo = losesLines && PvpMatching.IsUnderWay;
        if (losesLines) game.Line.Break();
        game.Sleep(Seconds);
        game.Wait(Moment);
        if (isLetGo) return game.Shows(LanguageManager.Get("pvpLetGo")) ? [] : ["Nothing says what has become of the match"];
        if (visit.View == null) return visit.Stop.HasWayBack ? [$"{visit.Stop.View.Name} is gone"] : [];
        if (!visit.Stop.ComesToRest) return [];

        // What takes turns comes round again.
        game.Host.RunUntil(HasSeenAll, (int)(LongestRound / HeadlessHost.FrameLength));
        return [.. texts.Select(text => $"{text} is gone")];

        bool HasSeenAll()
        {
            texts.ExceptWith(Texts());
            return texts.Count == 0;
        }
    }

    private static HashSet<string> Texts() =>
    [
        .. Sighting.All().Where(each => each is { Graphic: Text { Value: not "" }, Alpha: > Legible })
            .Where(each => each.Graphic.Owner.GetInParents<GuildChatLog>() == null)
            .Select(each => $"\"{Number().Replace(((Text)each.Graphic).Value, "0")}\" ({Looks.PathOf(each.Graphic)})"),
    ];

    [GeneratedRegex(@"\d+(分前)?|たったいま")]
    private static partial Regex Number();
}

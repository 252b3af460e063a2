using System.Text.RegularExpressions;

namespace Yorunami.Tour;

/// <summary>Lets the machine sleep while a stop is open, and finds what the player misses on coming back.</summary>
public static partial class Absence
{
    /// <summary>How long the machine sleeps, in seconds.</summary>
    public const double Seconds = 60;

    private const double Moment = 4, LongestRound = 20;
    private const float Legible = 0.5f;

    /// <summary>
    /// The faults after a sleep: the screen is gone, or texts on it are. Numbers may differ, and so may texts that change by
    /// themselves.
    /// </summary>
    public static List<string> Traces(Visit visit) => Traces(visit, losesLines: false);

    /// <summary>
    /// The faults after a sleep that has broken every connection. A match that was under way has ended, and the game must say so.
    /// </summary>
    public static List<string> TracesOfLostLines(Visit visit) => Traces(visit, losesLines: true);

    private static List<string> Traces(Visit visit, bool losesLines)
    {
        var game = visit.Game;
        var missing = Texts();
        game.Wait(Moment);
        if (visit.View == null) return [];

        // Only a text that stays for a moment by itself can be expected after the sleep.
        missing.IntersectWith(Texts());

        var endsMatch = losesLines && PvpMatching.IsUnderWay;
        if (losesLines) game.Line.Break();
        game.Sleep(Seconds);
        game.Wait(Moment);
        if (endsMatch) return game.Shows(LanguageManager.Get("pvpLetGo")) ? [] : ["Nothing says what has become of the match"];
        if (visit.View == null) return visit.Stop.HasWayBack ? [$"{visit.Stop.View.Name} is gone"] : [];
        if (!visit.Stop.ComesToRest) return [];

        // Texts that take turns in one place are each seen again within one round.
        game.Host.RunUntil(frames: (int)(LongestRound / HeadlessHost.FrameLength), condition: () =>
        {
            missing.ExceptWith(Texts());
            return missing.Count == 0;
        });
        return [.. missing.Select(text => $"{text} is gone")];
    }

    private static HashSet<string> Texts()
    {
        // A guild goes on talking meanwhile, which moves older lines out of its chat.
        var texts = Sighting.All().Where(each => each is { Graphic: Text { Value: not "" }, Alpha: > Legible })
            .Select(each => (Text)each.Graphic).Where(text => text.Owner.GetInParents<GuildChatLog>() == null);
        return [.. texts.Select(text => $"\"{Number().Replace(text.Value, "0")}\" ({Looks.PathOf(text)})")];
    }

    [GeneratedRegex(@"\d+(分前)?|たったいま")]
    private static partial Regex Number();
}

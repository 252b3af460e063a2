/*
 * Turns the diaries of simulated players into medians and a plain-text table, with one column per
 * chapter. Each table figure starts by collecting one milestone from every diary that got that
 * far, then sorts the chosen values and interpolates between them. Players who stopped earlier
 * drop out, so later columns may rest on fewer diaries.
 */
namespace Yorunami.TestHost;

/// <summary>Compares the diaries of several simulated players.</summary>
public sealed class PaceReport(IReadOnlyList<Diary> diaries)
{
    public IReadOnlyList<Diary> Diaries => diaries;

    /// <summary>The median of a figure among the players who have cleared this chapter. Chapters count from 1.</summary>
    public double MedianAt(int chapter, Func<Diary.Milestone, double> figure) => QuantileAt(chapter, figure, 0.5);

    /// <summary>
    /// The value below which the figure of this share of the players stays, among those who cleared the chapter.
    /// </summary>
    /// <param name="share">From 0 to 1.</param>
    public double QuantileAt(int chapter, Func<Diary.Milestone, double> figure, double share) =>
        Quantile(At(chapter).Select(figure), share);

    /// <summary>
    /// Needs at least one diary: the column count is a maximum over them, and the battles listed
    /// last come from the first.
    /// </summary>
    public override string ToString() => string.Join('\n',
    [
        $"Medians of {diaries.Count} players",
        Row("chapter", chapter => $"{chapter}"),
        Row("cleared by", chapter => $"{At(chapter).Count()}"),
        Row("day", chapter => $"{MedianAt(chapter, at => at.Day):0.#}"),
        Row("eight in ten", chapter => Days(chapter, 0.1)),
        Row("all", chapter => Days(chapter, 0)),
        Row("minutes", at => at.Minutes),
        Row("rank", at => at.Rank),
        Row("team level", at => at.TeamLevel),
        Row("free crystals", at => at.Crystals),
        Row("gold", at => at.Gold),
        "",
        $"First evolution after {Median(diary => diary.FirstEvolution?.TotalMinutes)} minutes, first awakening on day "
            + $"{Median(diary => diary.DayOfFirstAwakening)}, first ★6 on day {Median(diary => diary.DayOfFirstSixStars)}.",
        $"By the end {Median(diary => diary.Battles)} battles, {Median(diary => diary.Defeats)} of them lost; "
            + $"{Median(diary => diary.Draws)} draws for crystals or postcards; {Median(diary => diary.Points)} points.",
        "",
        .. diaries.Select(diary => $"{diary}: days {string.Join(' ', diary.Chapters.Select(at => at.Day))}; "
            + $"{diary.Crystals:N0} crystals, {diary.Gold:N0} gold"),
        "",
        $"The battles of {diaries[0]}",
        .. diaries[0].Lines,
    ]);

    private static double Quantile(IEnumerable<double> figures, double share)
    {
        // With no figures the list holds a single NaN, so the result is NaN rather than an
        // exception.
        var sorted = figures.Order().DefaultIfEmpty(double.NaN).ToList();
        // A fractional index: for ten figures and a share of 0.1 it is 0.9, nine tenths of the way
        // from the lowest to the second.
        var place = share * (sorted.Count - 1);
        return double.Lerp(sorted[(int)place], sorted[(int)Math.Ceiling(place)], place % 1);
    }

    /// <summary>
    /// Finds a chapter by its position, so each diary must list its chapters in order without gaps.
    /// </summary>
    private IEnumerable<Diary.Milestone> At(int chapter) => diaries.SelectMany(diary => diary.Chapters.Skip(chapter - 1).Take(1));

    /// <summary>
    /// Cuts the tail off both ends: 0.1 leaves the middle eight tenths, 0 the whole range.
    /// </summary>
    private string Days(int chapter, double tail) =>
        $"{QuantileAt(chapter, at => at.Day, tail):0}-{QuantileAt(chapter, at => at.Day, 1 - tail):0}";

    /// <summary>
    /// OfType drops the nulls, so players who never got there don't count.
    /// </summary>
    private string Median(Func<Diary, double?> figure) => $"{Quantile(diaries.Select(figure).OfType<double>(), 0.5):N0}";

    private string Row(string name, Func<Diary.Milestone, double> figure) =>
        Row(name, chapter => $"{MedianAt(chapter, figure):N0}");

    /// <summary>
    /// Longer texts aren't cut, but push later columns right.
    /// </summary>
    private string Row(string name, Func<int, string> cell) => name.PadRight(14)
        + string.Concat(Enumerable.Range(1, diaries.Max(diary => diary.Chapters.Count)).Select(cell)
            .Select(text => text.PadLeft(11)));
}

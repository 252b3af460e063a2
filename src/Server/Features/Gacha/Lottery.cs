namespace Yorunami.Server;

/// <summary>
/// Draws the stars by the gacha's rates, then the unit by its weight in the deck. It keeps no count of anything.
/// </summary>
internal sealed class Lottery(GachaTables tables, Dice dice)
{
    private const int PromisedStars = 4, TicketsAPerCent = 10_000;

    /// <summary>The master ids of what one payment brings.</summary>
    public List<int> Draw(Gacha gacha)
    {
        var draws = gacha.IsSeries ? GachaLimits.SeriesLength : 1;
        List<int> stars = [.. Enumerable.Range(0, draws).Select(_ => DrawStars(gacha, least: 1))];
        if (gacha.IsSeries && stars.Max() < PromisedStars && gacha.Rates[(PromisedStars - 1)..].Sum() > 0)
            stars[^1] = DrawStars(gacha, PromisedStars);
        return stars.ConvertAll(each => dice.Draw([.. tables.Decks[(gacha.Currency, each)]], unit => unit.Weight).MasterId);
    }

    private int DrawStars(Gacha gacha, int least) => dice.Draw(
        [.. Enumerable.Range(least, gacha.Rates.Length - least + 1)], stars => (int)(gacha.Rates[stars - 1] * TicketsAPerCent));
}

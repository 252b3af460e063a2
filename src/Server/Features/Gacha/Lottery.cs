namespace Yorunami.Server;

/// <summary>
/// Draws the units that a gacha brings: first the number of stars by the gacha's rates, and then the unit by its weight in the
/// deck. Earlier draws have no influence.
/// </summary>
internal sealed class Lottery(GachaTables tables, Dice dice)
{
    private const int StarsPromisedInSeries = 4;

    // Dice takes only whole weights. With this one, rates can have four decimals.
    private const int WeightOfOnePercent = 10_000;

    /// <summary>Returns the ids of the units' forms.</summary>
    public List<int> Draw(Gacha gacha)
    {
        var draws = gacha.IsSeries ? GachaLimits.SeriesLength : 1;
        List<int> stars = [.. Enumerable.Range(0, draws).Select(_ => DrawStars(gacha, least: 1))];
        if (gacha.IsSeries && stars.Max() < StarsPromisedInSeries)
        {
            var canKeepPromise = gacha.Rates[(StarsPromisedInSeries - 1)..].Sum() > 0;
            if (canKeepPromise) stars[^1] = DrawStars(gacha, StarsPromisedInSeries);
        }

        return stars.ConvertAll(each => DrawUnit(gacha, each));
    }

    private int DrawUnit(Gacha gacha, int stars)
    {
        var deck = tables.Decks[(gacha.Currency, stars)].ToList();
        return dice.Draw(deck, unit => unit.Weight).MasterId;
    }

    private int DrawStars(Gacha gacha, int least) => dice.Draw(
        [.. Enumerable.Range(least, gacha.Rates.Length - least + 1)],
        stars => (int)(gacha.Rates[stars - 1] * WeightOfOnePercent));
}

namespace Yorunami.Pack;

/// <summary>
/// Makes the table of gachas, and the table of the units that can be drawn. All gachas with the same currency draw from one deck.
/// </summary>
internal static class GachaTables
{
    private const int DrawWeight = 10, FeaturedDrawWeight = 50;

    private const int SummonEffects = 10070;

    public static DerivedTable[] Derive(WorldSources world, Roster roster)
    {
        DerivedTable gachas = new("Master/m_gacha"), decks = new("Master/m_gacha_deck");
        foreach (var gacha in world["gachas"])
            gachas.Add(Offer(gacha, gachas.Count + 1), Pictures(gacha, world, roster), Details(gacha));
        foreach (var sameCurrency in world["gachas"].GroupBy(gacha => gacha.Int("currency")))
        {
            RequireSameDeck([.. sameCurrency]);
            var featured = FeaturedBy(sameCurrency.First(), roster);
            foreach (var form in sameCurrency.SelectMany(gacha => UnitsOf(gacha, roster)).DistinctBy(form => form.Id))
            {
                // The column m_gacha_id holds the currency, because all gachas of a currency share a deck.
                var appearance = form == featured ? FeaturedDrawWeight : DrawWeight;
                decks.Add(new { id = decks.Count + 1, m_gacha_id = sameCurrency.Key, m_id = form.Id, appearance });
            }
        }
        return [gachas, decks];
    }

    // The rates of these gachas may differ: they only decide how many stars a unit has, and the unit is then drawn from the deck.
    private static void RequireSameDeck(List<SourceRow> gachas)
    {
        var first = gachas[0];
        var other = gachas.Find(each => each["element"] != first["element"] || each["featured"] != first["featured"]);
        if (other is not null) throw other.Fault("the gachas of a currency share one deck");
    }

    private static UnitForm? FeaturedBy(SourceRow gacha, Roster roster) =>
        gacha["featured"] == "" ? null : roster.FirstForm(gacha, "featured");

    private static List<UnitForm> UnitsOf(SourceRow gacha, Roster roster)
    {
        var rates = gacha.Words("rates").Select(decimal.Parse).ToList();
        if (rates.Sum() != 100) throw gacha.Fault("the rates don't add up to 100");

        // A gacha brings helpers, such as オタマ, only if it can bring units with one star.
        var hasHelpers = rates[0] > 0;
        var stars = rates.Index().Where(rate => rate.Item > 0).Select(rate => rate.Index + 1).ToList();
        var units = roster.Newcomers
            .Where(form => stars.Contains(form.Stars))
            .Where(form => gacha["element"] == "" || form.Element == gacha.Element())
            .Where(form => form.Role == UnitRole.Member || hasHelpers)
            .ToList();
        var hasUnitForEachRate = stars.All(each => units.Exists(form => form.Stars == each));
        return hasUnitForEachRate ? units : throw gacha.Fault("a rate has no unit to give");
    }

    private static object Offer(SourceRow gacha, int order) => new
    {
        id = gacha.Int("id"), name = gacha["name"], description = gacha["description"], gacha_type = gacha.Int("kind"),
        price_type = gacha.Int("currency"), m_item_id_cost = gacha.OptionalInt("item"), price = gacha.Int("price"),
        start_time = "2026-01-01 00:00:00", end_time = "2099-12-31 23:59:59", image_prefix = "", m_effect_id = SummonEffects,
        gacha_order = order, probability_desc = string.Join(',', gacha.Words("rates")),
    };

    private static object Pictures(SourceRow gacha, WorldSources world, Roster roster)
    {
        var poster = gacha.FindIn(world["posters"], "name", gacha["banner"]);
        var units = UnitsOf(gacha, roster);
        var shown = poster.Words("unit").Concat(gacha.Words("beside"))
            .Select(name => units.Find(form => form.Figure == name) ?? throw gacha.Fault($"it shows {name}, who never comes"));
        return new
        {
            banners = string.Join(',', poster.Words("unit").Select((_, index) => Poster.NameOf(poster, index))),
            m_id_representatives = string.Join(',', shown.Select(form => form.Id)),
            unit_banners = FeaturedBy(gacha, roster) is { } featured ? $"{featured.Id}^pick-up" : "",
            title_banner = "",
        };
    }

    private static object Details(SourceRow gacha)
    {
        var offersTenDraws = gacha.Int("ten");
        return new { web_page_url = "pages/rates.html", is_show_limit_time = false, multiple_flg = offersTenDraws };
    }
}

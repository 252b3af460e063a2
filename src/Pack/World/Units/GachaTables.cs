namespace Yorunami.Pack;

/// <summary>Gachas and their decks: every newcomer whose stars have a rate, and whose element fits.</summary>
internal static class GachaTables
{
    private const int Weight = 10, FeaturedWeight = 50, Shown = 3;

    public static DerivedTable[] Derive(WorldSources world, Roster roster)
    {
        DerivedTable gachas = new("Master/m_gacha"), decks = new("Master/m_gacha_deck");
        foreach (var gacha in world["gachas"])
        {
            var featured = gacha["featured"] == "" ? null : roster.FirstForm(gacha, "featured");
            var deck = DeckOf(gacha, roster);
            var shown = deck.OrderByDescending(form => (form == featured, form.Stars)).Take(Shown);
            gachas.Add(Offer(gacha, gachas.Count + 1, shown));
            foreach (var form in deck)
            {
                var appearance = form == featured ? FeaturedWeight : Weight;
                decks.Add(new { id = decks.Count + 1, m_gacha_id = gacha.Int("id"), m_id = form.Id, appearance });
            }
        }
        return [gachas, decks];
    }

    private static List<UnitForm> DeckOf(SourceRow gacha, Roster roster)
    {
        var rates = gacha.Words("rates").Select(decimal.Parse).ToList();
        if (rates.Sum() != 100) throw gacha.Fault("the rates don't add up to 100");
        var stars = rates.Index().Where(rate => rate.Item > 0).Select(rate => rate.Index + 1).ToList();
        var deck = roster.Newcomers
            .Where(form => stars.Contains(form.Stars) && (gacha["element"] == "" || form.Element == gacha.Element()))
            .Where(form => form.Role == UnitRole.Member || rates[0] > 0)
            .ToList();
        return stars.All(each => deck.Any(form => form.Stars == each)) ? deck : throw gacha.Fault("a rate has no unit to give");
    }

    private static object Offer(SourceRow gacha, int order, IEnumerable<UnitForm> shown) => new
    {
        id = gacha.Int("id"), name = gacha["name"], description = gacha["description"], gacha_type = gacha.Int("kind"),
        price_type = gacha.Int("currency"), m_item_id_cost = gacha.OptionalInt("item"), price = gacha.Int("price"),
        start_time = "2026-01-01 00:00:00", end_time = "2099-12-31 23:59:59", image_prefix = "", m_effect_id = 0,
        gacha_order = order, probability_desc = string.Join(',', gacha.Words("rates")), banners = gacha["banner"],
        m_id_representatives = string.Join(',', shown.Select(form => form.Id)), unit_banners = "", title_banner = "",
        web_page_url = "", is_show_limit_time = false, multiple_flg = gacha.Int("ten"),
    };
}

namespace Yorunami.Pack;

/// <summary>
/// Every form of every unit. A unit evolves once, awakens star by star up to five, and evolves again to six.
/// An id is element, number (three digits), 1 and form: 200712 is the second form of water's number 7.
/// </summary>
internal sealed class Roster
{
    public const int MostStars = 6;
    private const int HelpersRace = 5;

    private readonly WorldSources world;

    public Roster(WorldSources world)
    {
        this.world = world;
        Forms = [.. world["units"].SelectMany(Ladder), .. world["helpers"].SelectMany(Helpers)];
        Forms.AddRange([.. world["guests"].Select(Guest)]);
        if (Forms.GroupBy(form => form.Id).FirstOrDefault(same => same.Count() > 1) is { } twice)
            throw twice.Last().Source.Fault($"the id {twice.Key} is taken");
    }

    public List<UnitForm> Forms { get; }

    /// <summary>The forms in which units come to a player.</summary>
    public IEnumerable<UnitForm> Newcomers => Forms.Where(form => form is { Evolution: Evolution.First, IsGuest: false });

    public IEnumerable<UnitForm> FormsOf(SourceRow unit) => Forms.Where(form => form.Source == unit && !form.IsGuest);

    public UnitForm FirstForm(SourceRow asker, string column) =>
        FormsOf(asker.Among(world["units"], "id", asker[column])).First();

    private List<UnitForm> Ladder(SourceRow unit)
    {
        var stars = unit.Int("stars");
        (Evolution Evolution, int Stars)[] steps =
        [
            (Evolution.First, stars),
            .. Enumerable.Range(stars, MostStars - stars).Select(each => (Evolution.Evolved, each)),
            (Evolution.Awakened, MostStars),
        ];
        List<UnitForm> forms = [];
        for (var step = steps.Length; step > 0; step--)
        {
            var form = Member(unit, step, steps[step - 1].Evolution, steps[step - 1].Stars);
            forms.Insert(0, form with { Next = forms.FirstOrDefault() });
        }
        return forms;
    }

    private UnitForm Member(SourceRow unit, int step, Evolution evolution, int stars)
    {
        var type = unit.Among(world["types"], "name", unit["type"]);
        var race = unit.Among(world.Table("Unit/m_unit_attribute"), "name", unit["race"]).Int("id");
        var mark = evolution.ToString().ToLowerInvariant();
        return new(IdOf(unit, unit.Element(), step), unit, unit.Element(), stars, type, race)
        {
            Name = unit[evolution == Evolution.First ? "name" : mark],
            Description = $"{unit["title"]}。{unit["personality"]}",
            Line = unit["gacha_line"],
            Figure = evolution == Evolution.First ? unit["id"] : $"{unit["id"]}-{mark}",
            Strength = StrengthOf(unit, stars),
            Rarity = stars,
            Evolution = evolution,
        };
    }

    private IEnumerable<UnitForm> Helpers(SourceRow helper)
    {
        var elements = helper.Words("elements").Select(helper.ElementOf).ToList();
        var (stars, type) = (helper.Int("stars"), world["types"][0]);
        return elements.Select(element => new UnitForm(IdOf(helper, element, 1), helper, element, stars, type, HelpersRace)
        {
            Name = elements.Count > 1 ? $"{element.Japanese()}の{helper["name"]}" : helper["name"],
            Description = helper["description"],
            Figure = $"{helper["id"]}-{element.Key()}",
            Strength = StrengthOf(helper, stars),
            Rarity = GrowthTables.RarityOf(helper),
            Role = Enum.TryParse<UnitRole>(helper["role"], ignoreCase: true, out var role)
                ? role
                : throw helper.Fault("no such role"),
        });
    }

    private UnitForm Guest(SourceRow guest) =>
        FirstForm(guest, "unit") with { Id = guest.Int("id"), Next = null, IsGuest = true };

    private double StrengthOf(SourceRow unit, int stars) => unit.Among(world["stars"], "stars", $"{stars}").Number("strength");

    private static int IdOf(SourceRow unit, Element element, int step) =>
        (int)element * 100_000 + unit.Int("number") * 100 + 10 + step;
}

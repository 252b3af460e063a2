namespace Yorunami.Pack;

/// <summary>
/// Lists every form of every unit. A unit evolves once, awakens star by star up to five stars, and evolves again to get the
/// sixth: see <see cref="Evolution"/>. The id of a form is the number of its element, that of the unit (three digits), 1, and
/// that of the form: 200712 is the second form of water's unit 7.
/// </summary>
internal sealed class Roster
{
    public const int MostStars = 6;

    /// <summary>The id of the race to which all helpers belong. So helpers.csv needs no column for the race.</summary>
    private const int HelpersRace = 5;

    private readonly WorldSources world;

    public Roster(WorldSources world)
    {
        this.world = world;
        Forms = [.. world["units"].SelectMany(FormsOfMember), .. world["helpers"].SelectMany(FormsOfHelper)];

        // The guests of the guided first battle are copies of the forms above.
        Forms.AddRange([.. world["guests"].Select(Guest)]);

        var sameId = Forms.GroupBy(form => form.Id).FirstOrDefault(same => same.Count() > 1);
        if (sameId is not null) throw sameId.Last().Source.Fault($"the id {sameId.Key} is taken");
    }

    public List<UnitForm> Forms { get; }

    /// <summary>The first form of every unit and helper, in which it comes to a player.</summary>
    public IEnumerable<UnitForm> Newcomers => Forms.Where(form => form is { Evolution: Evolution.None, IsGuest: false });

    /// <summary>The forms of the unit in a row of units.csv or helpers.csv.</summary>
    public IEnumerable<UnitForm> FormsOf(SourceRow unit) => Forms.Where(form => form.Source == unit && !form.IsGuest);

    /// <summary>The first form of the unit that a row names in a column.</summary>
    public UnitForm FirstForm(SourceRow asker, string column) =>
        FormsOf(asker.FindIn(world["units"], "id", asker[column])).First();

    /// <summary>The forms that a unit passes through on its way to six stars.</summary>
    private List<UnitForm> FormsOfMember(SourceRow unit)
    {
        var stars = unit.Int("stars");

        // The first evolution adds no star, and the second one the last star. In between, the unit awakens star by star, and is
        // still marked as Evolved. Only the form after the second evolution is marked as Awakened.
        (Evolution Evolution, int Stars)[] steps =
        [
            (Evolution.None, stars),
            .. Enumerable.Range(stars, MostStars - stars).Select(each => (Evolution.Evolved, each)),
            (Evolution.Awakened, MostStars),
        ];

        // Each form knows the next one, so the last one is made first.
        List<UnitForm> forms = [];
        for (var step = steps.Length; step > 0; step--)
        {
            var form = Member(unit, step, steps[step - 1].Evolution, steps[step - 1].Stars);
            forms.Insert(0, form with { Next = forms.FirstOrDefault() });
        }
        return forms;
    }

    /// <summary>A single form of a unit from units.csv.</summary>
    /// <param name="step">The number of the form, from 1.</param>
    private UnitForm Member(SourceRow unit, int step, Evolution evolution, int stars)
    {
        var type = unit.FindIn(world["types"], "name", unit["type"]);
        var race = unit.FindIn(world.Table("Unit/m_unit_attribute"), "name", unit["race"]).Int("id");
        var form = new UnitForm(IdOf(unit, unit.Element(), step), unit, unit.Element(), stars, type, race)
        {
            Name = unit["name"],
            Description = $"{unit["title"]}。{unit["personality"]}",
            Line = unit["gacha_line"],
            Figure = unit["id"],
            Strength = StrengthOf(unit, stars),
            Rarity = stars,
            Evolution = evolution,
        };
        if (evolution == Evolution.None) return form;

        // The columns "evolved" and "awakened" have the names of the later forms, and their figures end in these words.
        var key = evolution.ToString().ToLowerInvariant();
        return form with { Name = unit[key], Figure = $"{unit["id"]}-{key}" };
    }

    /// <summary>The forms of a helper: one for each of its elements. A helper never evolves.</summary>
    private IEnumerable<UnitForm> FormsOfHelper(SourceRow helper)
    {
        var elements = helper.Words("elements").Select(helper.ElementOf).ToList();
        var stars = helper.Int("stars");

        // All helpers have the first type. So helpers.csv needs no column for the type.
        var type = world["types"][0];
        if (!Enum.TryParse<UnitRole>(helper["role"], ignoreCase: true, out var role)) throw helper.Fault("no such role");

        return elements.Select(element => new UnitForm(IdOf(helper, element, 1), helper, element, stars, type, HelpersRace)
        {
            Name = elements.Count > 1 ? $"{element.Japanese()}の{helper["name"]}" : helper["name"],
            Description = helper["description"],
            Figure = $"{helper["id"]}-{element.Key()}",
            Strength = StrengthOf(helper, stars),
            Rarity = GrowthTables.RarityOf(helper),
            Role = role,
        });
    }

    private UnitForm Guest(SourceRow guest) =>
        FirstForm(guest, "unit") with { Id = guest.Int("id"), Next = null, IsGuest = true };

    /// <summary>The number by which a unit's stats are multiplied when it has so many stars.</summary>
    private double StrengthOf(SourceRow unit, int stars) => unit.FindIn(world["stars"], "stars", $"{stars}").Number("strength");

    private static int IdOf(SourceRow unit, Element element, int step) =>
        (int)element * 100_000 + unit.Int("number") * 100 + 10 + step;
}

namespace Yorunami.Pack;

/// <summary>
/// Lists every form of every unit. A unit evolves once, then awakens star by star up to five stars, and then evolves again to get
/// the sixth star: see <see cref="Evolution"/>. The digits of a form's id are, for example, 2 007 1 2: the element, the unit's
/// number, always a 1, and the form's number. So 200712 is the second form of unit 7 of the element water.
/// </summary>
internal sealed class Roster
{
    public const int MostStars = 6;
    private const int RaceOfHelpers = 5;

    private readonly WorldSources world;

    public Roster(WorldSources world)
    {
        this.world = world;
        Forms = [.. world["units"].SelectMany(FormsOfMember), .. world["helpers"].SelectMany(FormsOfHelper)];

        // The guests of the guided first battle are copies of the other forms, so they are made last.
        Forms.AddRange([.. world["guests"].Select(Guest)]);

        var sameId = Forms.GroupBy(form => form.Id).FirstOrDefault(same => same.Count() > 1);
        if (sameId is not null) throw NumberIsTaken(sameId.Last());
    }

    public List<UnitForm> Forms { get; }

    /// <summary>The forms in which units and helpers come to a player.</summary>
    public IEnumerable<UnitForm> Newcomers => Forms.Where(form => form is { Evolution: Evolution.None, IsGuest: false });

    public IEnumerable<UnitForm> FormsOf(SourceRow unit) => Forms.Where(form => form.Source == unit && !form.IsGuest);

    public UnitForm FirstForm(SourceRow row, string column) =>
        FormsOf(row.FindIn(world["units"], "id", row[column])).First();

    private List<UnitForm> FormsOfMember(SourceRow unit)
    {
        var stars = unit.Int("stars");

        // The first evolution adds no star, and the second one adds the last star.
        (Evolution Evolution, int Stars)[] steps =
        [
            (Evolution.None, stars),
            .. Enumerable.Range(stars, MostStars - stars).Select(each => (Evolution.First, each)),
            (Evolution.Second, MostStars),
        ];

        // Each form refers to the next form, so the last form is made first.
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
        var type = unit.FindIn(world["types"], "name", unit["type"]);
        var race = unit.FindIn(world.HandWrittenTable("Unit/m_unit_attribute"), "name", unit["race"]).Int("id");
        var form = new UnitForm(IdOf(unit, unit.Element(), step), unit, unit.Element(), stars, type, race)
        {
            Name = unit["name"],
            Description = $"{unit["title"]}。{unit["personality"]}",
            ArrivalLine = unit["gacha_line"],
            Figure = unit["id"],
            Strength = StrengthOf(unit, stars),
            Rarity = stars,
            Evolution = evolution,
        };
        if (evolution == Evolution.None) return form;

        // Each of these two looks has a column with the unit's new name. The name of its figure ends in the same word.
        var look = evolution == Evolution.First ? "evolved" : "awakened";
        return form with { Name = unit[look], Figure = $"{unit["id"]}-{look}" };
    }

    private IEnumerable<UnitForm> FormsOfHelper(SourceRow helper)
    {
        var elements = helper.Words("elements").Select(helper.ElementOf).ToList();
        var stars = helper.Int("stars");

        // All helpers have the first type. So helpers.csv needs no column for the type.
        var type = world["types"][0];

        return elements.Select(element => new UnitForm(IdOf(helper, element, 1), helper, element, stars, type, RaceOfHelpers)
        {
            Name = elements.Count > 1 ? $"{element.Japanese()}の{helper["name"]}" : helper["name"],
            Description = helper["description"],
            Figure = $"{helper["id"]}-{element.Key()}",
            Strength = StrengthOf(helper, stars),
            Rarity = GrowthTables.RarityOf(helper),
            Role = helper.Member<UnitRole>("role"),
        });
    }

    private UnitForm Guest(SourceRow guest) =>
        FirstForm(guest, "unit") with { Id = guest.Int("id"), Next = null, IsGuest = true };

    private double StrengthOf(SourceRow unit, int stars) => unit.FindIn(world["stars"], "stars", $"{stars}").Number("strength");

    private ContentException NumberIsTaken(UnitForm form)
    {
        var nextNumber = Forms.Where(other => other.Element == form.Element).Max(other => other.Source.Int("number")) + 1;
        return form.Source.Fault(
            $"the number {form.Source["number"]} is taken among the {form.Element.Key()} units. The next is {nextNumber}");
    }

    private static int IdOf(SourceRow unit, Element element, int step) =>
        (int)element * 100_000 + unit.Int("number") * 100 + 10 + step;
}

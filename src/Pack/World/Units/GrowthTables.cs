namespace Yorunami.Pack;

/// <summary>
/// Makes the tables by which units and players grow: rarities, levels, ranks, unit types, and the disc slots of each type.
/// </summary>
internal static class GrowthTables
{
    private const int TrainingExpPerStar = 100;

    // Added to a helper's number to get the id of its rarity. The ids of all other rarities are numbers of stars.
    private const int BeforeFirstHelperRarity = 10;

    /// <summary>
    /// The id of a helper's row in the table of rarities. Each helper has a row there, since their prices and experience differ.
    /// </summary>
    public static int RarityOf(SourceRow helper) => BeforeFirstHelperRarity + helper.Int("number");

    /// <summary>The id of the row that lists the disc slots of units with this type and this number of stars.</summary>
    public static int SlotPatternOf(SourceRow type, int stars) => type.Int("id") * 10 + stars;

    public static DerivedTable[] Derive(WorldSources world) =>
        [Rarities(world), Levels(world), Ranks(), Types(world), Slots(world)];

    private static DerivedTable Rarities(WorldSources world)
    {
        var table = new DerivedTable("Unit/m_unit_rarity");
        foreach (var stars in world["stars"])
            Add(stars.Int("stars"), stars, stars.Int("sell_price"), TrainingExpPerStar * stars.Int("stars"));
        foreach (var helper in world["helpers"])
        {
            var stars = helper.FindIn(world["stars"], "stars", helper["stars"]);
            Add(RarityOf(helper), stars, helper.Int("sell_price"), helper.Int("food"));
        }

        return table;

        void Add(int id, SourceRow stars, int price, int trainingExp) => table.Add(new
        {
            id, name = "★" + stars["stars"], max_level = stars.Int("max_level"), sell_price = price,
            base_training_cost = stars.Int("training_cost"), training_acquired_exp = trainingExp, stars = stars.Int("stars"),
        });
    }

    private static DerivedTable Levels(WorldSources world)
    {
        var table = new DerivedTable("Unit/m_unit_level");
        foreach (var level in Enumerable.Range(1, world["stars"].Max(stars => stars.Int("max_level"))))
            table.Add(new { id = level, level, exp = Curves.UnitExperience(level) });
        return table;
    }

    private static DerivedTable Ranks()
    {
        var table = new DerivedTable("Master/m_player_rank");
        foreach (var rank in Enumerable.Range(1, Curves.HighestRank))
            table.Add(new { rank, exp = Curves.PlayerExperience(rank), mission_en = Curves.MostEnergy(rank) });
        return table;
    }

    private static DerivedTable Types(WorldSources world)
    {
        var table = new DerivedTable("Unit/m_unit_type");
        foreach (var type in world["types"])
        {
            table.Add(new
            {
                id = type.Int("id"), name = type["name"], description = type["description"], image_resource_name = type["icon"],
            });
        }

        return table;
    }

    // A unit has five slots in a ring, and one in the centre. Each of the first five stars opens a slot of the ring. The centre
    // is always open.
    private static DerivedTable Slots(WorldSources world)
    {
        var table = new DerivedTable("Unit/m_unit_slot_pattern");
        foreach (var type in world["types"])
        {
            var links = type.Words("links");
            if (links.Length != DiscRules.RingSlots + 1) throw type.Fault("links: six numbers");

            var ring = links[..DiscRules.RingSlots];
            var centre = links[^1];
            foreach (var stars in Enumerable.Range(1, Roster.MostStars))
            {
                // Each closed slot has a different negative number, because slots with the same number are linked.
                var slots =
                    ring.Select((link, place) => DerivedTable.Cell($"slot_{place + 1}", place < stars ? link : $"{-place}"));
                table.Add(new { id = SlotPatternOf(type, stars) }, slots, new { centre });
            }
        }
        return table;
    }
}

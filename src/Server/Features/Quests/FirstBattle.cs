namespace Yorunami.Server;

/// <summary>The tutorial's battle. Nothing is won in it: its treasures show what every new player owns already.</summary>
internal static class FirstBattle
{
    private const int QuestId = 110101;

    // The battle's units are not the player's own, whose ids begin higher.
    private const int FirstUnitId = 99991;

    // The enemies' ids in first-battle.csv. All pigeons are equal, but the first has an id of its own, as in the description of
    // this battle that the client has built in.
    private const int Cone = 60001, FirstPigeon = 60002, Pigeon = 60003, VendingMachine = 60004;

    private const int BandsUnionSkill = 10001;

    public static JsonObject Describe(QuestTables tables)
    {
        List<Wave> waves =
        [
            WaveOf(WaveKind.Ordinary, Cone),
            WaveOf(WaveKind.Ordinary, FirstPigeon, Pigeon, Pigeon),
            WaveOf(WaveKind.Boss, VendingMachine),
        ];
        var band = StartingState.Band
            .Select((master, place) => new OwnedUnit { Id = FirstUnitId + place, MasterId = master }).ToList();

        Treasure[] treasures =
        [
            new Treasure(Rarity: 1, new Gift(GiftKind.Unit, StartingState.UnitsToFeed[0], 1)),
            new Treasure(Rarity: 2, new Gift(GiftKind.Unit, StartingState.UnitsToFeed[1], 1)),
            new Treasure(Rarity: 3, new Gift(GiftKind.Disc, StartingState.FirstDisc, 1)),
        ];
        return new JsonObject
        {
            ["quest"] = new RunningBattle(QuestId, UnitIds: [], waves).ToJson(tables.Quests[QuestId]),

            // The client reads each unit from a text of its own.
            ["units"] = new JsonArray([.. band.Select(unit => JsonValue.Create(unit.ToJson().ToJsonString()))]),
            ["combinedSkill"] = new JsonObject
            {
                ["showUnitId"] = string.Join(',', band.Select(unit => unit.Id)),
                ["skillDataId"] = $"{BandsUnionSkill}",
            },
            ["battleResultData"] = new JsonArray([.. treasures.Select(treasure => treasure.ToJson())]),
        };
    }

    private static Wave WaveOf(WaveKind kind, params int[] enemies) =>
        new(kind, [.. enemies.Select(id => new Enemy(id, Gold: 0, Experience: 0))], Treasure: null);
}

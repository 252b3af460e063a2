namespace Yorunami.Pack;

/// <summary>Makes all tables of the game. Some are written by hand; all others are derived from the world's sources.</summary>
public static class MasterTables
{
    public const string HandWrittenFolder = "Tables";

    // The only handwritten table whose first column may have repeated values: each row is a treasure, and begins with the
    // number of its box.
    private const string TreasureBoxes = $"{HandWrittenFolder}/Server/treasure_boxes.csv";

    /// <summary>The CSV text of each table by its name, such as "Unit/m_unit".</summary>
    public static Dictionary<string, string> Make(ContentTree content)
    {
        ForbiddenWordCheck.Run(content);
        var handWrittenFiles = content.Files(HandWrittenFolder, "*.csv");

        // The game couldn't load a table with a faulty row, or with a repeated value in the first column.
        foreach (var file in handWrittenFiles)
            SourceRow.ReadAll(file, content.ReadText(file), isFirstColumnUnique: file != TreasureBoxes);

        var world = new WorldSources(content);
        ShopCheck.Run(world);

        var handWritten = handWrittenFiles
            .Select(file => (Name: file[(HandWrittenFolder.Length + 1)..^".csv".Length], Text: content.ReadText(file)));
        var derived = Derive(world).Select(table => (table.Name, Text: table.ToCsv()));
        var tables = handWritten.Concat(derived).ToDictionary();
        tables[VoiceCues.Table] += VoiceCues.RowsOf(content);
        return tables;
    }

    private static IEnumerable<DerivedTable> Derive(WorldSources world)
    {
        var roster = new Roster(world);
        var buffs = new BuffTables(world);
        var skills = new SkillTables(buffs);
        var discs = new DiscTable(world, skills, buffs);
        var structures = new StructureTable(world["fits"]);
        var enemies = new EnemyTables(world, skills, structures);
        var story = new Script(world);
        var rewards = new RewardTables(world);
        return
        [
            .. UnitTables.Derive(roster, discs, structures),
            UnitLineTable.Derive(world, roster),
            .. GrowthTables.Derive(world),
            .. UnionTables.Derive(world, roster, buffs),
            .. new QuestTables(world, enemies, rewards, story).Derive(),
            .. GachaTables.Derive(world, roster),
            ChapterTable.Derive(world, story),
            CastTable.Derive(story),
            TipsTable.Derive(world),
            NoticeTable.Derive(world),
            .. new TownTables(world, roster).Derive(),

            // While the tables above are made, they add rows to the tables below. So the tables below are finished last.
            .. enemies.Tables,
            .. rewards.Tables,
            .. skills.Tables,
            .. buffs.Finish(),
            discs.Table,
            structures.Finish(),
        ];
    }
}

namespace Yorunami.Pack;

/// <summary>All tables of the game: the hand-written ones as they stand, the others derived from the world.</summary>
public static class MasterTables
{
    public const string HandWrittenFolder = "Tables";

    /// <summary>The CSV text of each table by its name, such as "Unit/m_unit".</summary>
    public static Dictionary<string, string> Make(ContentTree content)
    {
        ForbiddenWordCheck.Run(content);
        return content.Files(HandWrittenFolder, "*.csv")
            .Select(file => (Name: file[(HandWrittenFolder.Length + 1)..^".csv".Length], Text: content.ReadText(file)))
            .Concat(Derive(new WorldSources(content)).Select(table => (table.Name, Text: table.ToCsv())))
            .ToDictionary();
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
            CastTable.Derive(world, story),
            TipsTable.Derive(world),
            NoticeTable.Derive(world),
            .. new TownTables(world, roster).Derive(),

            // These have collected what the tables above refer to.
            .. enemies.Tables,
            .. rewards.Tables,
            .. skills.Tables,
            .. buffs.Finished(),
            discs.Table,
            structures.Finished(),
        ];
    }
}

namespace Yorunami.ServerRig;

/// <summary>A player in the server's hands, inside a transaction: whatever is changed here is stored.</summary>
public sealed class Draft
{
    private readonly TestServer server;

    internal Draft(TestServer server, Player player, Prepared kind) => (this.server, Player, Kind) = (server, player, kind);

    /// <summary>Another player in the same hands.</summary>
    internal Draft(Draft beside, Player player) : this(beside.server, player, beside.Kind)
    {
    }

    public Prepared Kind { get; }

    /// <summary>Unix milliseconds.</summary>
    public long Now => server.Now.ToUnixTimeMilliseconds();

    internal Player Player { get; }

    private CoreTables Tables => Get<CoreTables>();

    public long DaysAgo(int days) => Now - (long)TimeSpan.FromDays(days).TotalMilliseconds;

    /// <summary>The next login is the first of its day.</summary>
    public void LastSeen(int daysAgo) => Player.LastLogin = DaysAgo(daysAgo);

    /// <summary>The rank is just reached, and stamina is full.</summary>
    public void ReachRank(int rank)
    {
        (Player.Rank, Player.Experience) = StepOf(Tables.PlayerRanks, rank);
        Player.Stamina = new Energy(Tables.MostStamina(Player.Rank), Now);
        Get<Merits>().Reach(Player, Merit.Rank, Player.Rank);
    }

    /// <summary>Clears the quest and all of its kind before it; for a dungeon's, all before it there.</summary>
    public void ClearUpTo(int questId)
    {
        var quests = Get<QuestTables>().Quests;
        var last = quests[questId];
        var way = quests.Values.Where(quest => quest.Kind == last.Kind && quest.Id <= last.Id)
            .Where(quest => quest.Kind != QuestKind.Dungeon || quest.Group == last.Group);
        foreach (var quest in way.OrderBy(quest => quest.Id)) Get<QuestPath>().Advance(Player, quest);
    }

    /// <summary>A store, the tables or a feature's rules.</summary>
    internal T Get<T>() => server.Get<T>();

    /// <param name="level">At most the unit's cap is reached.</param>
    internal OwnedUnit AddUnit(int masterId, int level = 1) => Train(Get<UnitBox>().AddUnit(Player, masterId), level);

    /// <inheritdoc cref="AddUnit"/>
    internal OwnedUnit Train(OwnedUnit unit, int level)
    {
        (unit.Level, unit.Experience) = StepOf(Tables.UnitLevels, Math.Min(level, Tables.LevelCapOf(unit.MasterId)));
        return unit;
    }

    /// <param name="wearer">Has it in the first free slot.</param>
    internal OwnedDisc AddDisc(int masterId, OwnedUnit? wearer = null)
    {
        var disc = Get<UnitBox>().AddDisc(Player, masterId);
        if (wearer is not null) (disc.Slot, disc.UnitId) = (Player.Discs.Count(worn => worn.UnitId == wearer.Id) + 1, wearer.Id);
        return disc;
    }

    /// <summary>The band becomes the one team of every kind, and its leader the main unit.</summary>
    internal void FormBand(params IReadOnlyList<OwnedUnit> band)
    {
        Player.MainUnitId = band[0].Id;
        Player.Teams.Clear();
        foreach (var kind in Enum.GetValues<TeamKind>())
        {
            var members = band.Take(Team.PlacesOf(kind)).Select(unit => unit.Id);
            Player.Teams.Add(new Team(Get<PlayerStore>().NewTeamId(), kind, 0, true, [.. members]));
        }
    }

    /// <summary>Every team takes the first two union skills that name its members.</summary>
    internal void PlugInUnionSkills()
    {
        var unions = Get<GameTables>().Rows(
            "Skill/m_union_skill_breakdown", row => (Id: row.Int("id"), Forms: row["m_unit_id"].Split(',')
                .Select(int.Parse).Order().ToList()));
        foreach (var (index, team) in Player.Teams.ToList().Index())
        {
            var members = team.Members.ToDictionary(id => Player.Unit(id).MasterId);
            var texts = unions.Where(union => union.Forms.TrueForAll(members.ContainsKey))
                .Select(union => $"{union.Id}#{string.Join(',', union.Forms.Select(form => members[form]))}|");
            Player.Teams[index] = team with { UnionSkills = string.Concat(texts.Take(2)) };
        }
    }

    private static (int Step, int Experience) StepOf(Ladder ladder, int step) =>
        step <= 1 ? (1, 0) : ladder.Climb(int.MaxValue, Math.Min(step, ladder.Top));
}

namespace Yorunami.ServerRig;

/// <summary>Lets a test change a player on the server, inside a transaction: every change is stored.</summary>
public sealed class Draft
{
    private readonly TestServer server;

    internal Draft(TestServer server, Player player, Prepared kind)
    {
        this.server = server;
        Player = player;
        Kind = kind;
    }

    /// <summary>Makes a draft of another player, in the same transaction.</summary>
    internal Draft(Draft beside, Player player) : this(beside.server, player, beside.Kind)
    {
    }

    public Prepared Kind { get; }

    /// <summary>The server's present time, in Unix milliseconds.</summary>
    public long Now => server.Now.ToUnixTimeMilliseconds();

    internal Player Player { get; }

    private CoreTables Tables => Get<CoreTables>();

    /// <summary>The time of this many days ago, in Unix milliseconds.</summary>
    public long DaysAgo(int days) => Now - (long)TimeSpan.FromDays(days).TotalMilliseconds;

    /// <summary>Sets the player's last login, so that the next one is the first of its day.</summary>
    public void LastSeen(int daysAgo) => Player.LastLogin = DaysAgo(daysAgo);

    /// <summary>Brings the player to the beginning of a rank, with full stamina.</summary>
    public void ReachRank(int rank)
    {
        (Player.Rank, Player.Experience) = StepOf(Tables.PlayerRanks, rank);
        Player.Stamina = new Energy(Tables.MostStamina(Player.Rank), Now);
        Get<Merits>().Reach(Player, Merit.Rank, Player.Rank);
    }

    /// <summary>
    /// Clears a quest and all quests of its kind before it. In a dungeon, only the quests of that dungeon count.
    /// </summary>
    public void ClearUpTo(int questId)
    {
        var quests = Get<QuestTables>().Quests;
        var last = quests[questId];
        var way = quests.Values.Where(quest => quest.Kind == last.Kind && quest.Id <= last.Id)
            .Where(quest => quest.Kind != QuestKind.Dungeon || quest.Group == last.Group);
        foreach (var quest in way.OrderBy(quest => quest.Id)) Get<QuestPath>().Advance(Player, quest);
    }

    /// <summary>One of the server's services, such as a store, some tables or a feature's rules.</summary>
    internal T Get<T>() => server.Get<T>();

    /// <summary>Gives the player a unit at this level, or at its highest one if that is lower.</summary>
    internal OwnedUnit AddUnit(int masterId, int level = 1) => Train(Get<UnitBox>().AddUnit(Player, masterId), level);

    /// <summary>Brings a unit to this level, or to its highest one if that is lower.</summary>
    internal OwnedUnit Train(OwnedUnit unit, int level)
    {
        (unit.Level, unit.Experience) = StepOf(Tables.UnitLevels, Math.Min(level, Tables.LevelCapOf(unit.MasterId)));
        return unit;
    }

    /// <summary>Gives the player a disc.</summary>
    /// <param name="wearer">The unit that gets the disc into its first free slot, or null.</param>
    internal OwnedDisc AddDisc(int masterId, OwnedUnit? wearer = null)
    {
        var disc = Get<UnitBox>().AddDisc(Player, masterId);
        if (wearer is null) return disc;

        disc.Slot = Player.Discs.Count(worn => worn.UnitId == wearer.Id) + 1;
        disc.UnitId = wearer.Id;
        return disc;
    }

    /// <summary>Makes these units the player's only team of every kind, and their leader the main unit.</summary>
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

    /// <summary>Gives every team the first two union skills for which it has all members.</summary>
    internal void PlugInUnionSkills()
    {
        var unions = Get<GameTables>().Rows("Skill/m_union_skill_breakdown", row =>
        {
            var forms = row["m_unit_id"].Split(',').Select(int.Parse).Order().ToList();
            return (Id: row.Int("id"), Forms: forms);
        });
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

namespace Yorunami.Server;

/// <summary>
/// Founds the townspeople's guilds, and brings their members back. Whatever becomes of such a guild, its members return to it.
/// </summary>
internal sealed class TownGuilds(
    Town town, TownTables tables, Guilds guilds, GuildApplications applications, PlayerStore players, Agenda agenda,
    GameClock clock) : Feature, ITownLife
{
    /// <summary>
    /// The habit of a guild of the townspeople, such as refusing weak applicants or expelling each newcomer after a while. A
    /// guild has no habit while a person is its master.
    /// </summary>
    public GuildHabit HabitOf(Guild guild)
    {
        if (town.Find(guild.MasterId) is null) return GuildHabit.None;

        return PlanOf(guild.FounderId)?.Habit ?? GuildHabit.None;
    }

    /// <summary>The plan of the guild that a townsperson founds, or null if they don't found any.</summary>
    public TownGuild? PlanOf(int founderId) => tables.Guilds.Find(plan => plan.FounderId == founderId);

    public void OnTownOpened() => tables.Guilds.ForEach(CreateIfMissing);

    public void OnTownspersonLogin(Townsperson visitor)
    {
        if (visitor.HomeGuild != 0 && guilds.GuildIdOf(visitor.Id) == 0) agenda.Book<GuildHomecoming>(clock.Now, visitor.Id);
    }

    public void CreateIfMissing(TownGuild plan)
    {
        if (guilds.FoundedBy(plan.FounderId) is not null) return;

        var charter = new GuildCharter(plan.Icon, plan.Style, !plan.NeedsApproval, plan.Description, plan.Message);
        var guild = guilds.Create(players.Get(plan.FounderId), FreeName(plan.Name), charter, plan.Places);
        foreach (var who in town.All.Where(each => each.HomeGuild == plan.Id && guilds.GuildIdOf(each.Id) == 0))
            guilds.Join(players.Get(who.Id), guild.Id);
    }

    /// <summary>
    /// Founds a townsperson's guild again if it is gone. Otherwise the townsperson applies and doesn't simply join, because a
    /// person may have become the guild's master.
    /// </summary>
    public void ComeHome(Townsperson who)
    {
        var plan = tables.Guilds.Single(each => each.Id == who.HomeGuild);
        var home = guilds.FoundedBy(plan.FounderId);
        if (home is null)
        {
            CreateIfMissing(plan);
            return;
        }

        var hasApplied = applications.GuildAppliedTo(who.Id) != 0;
        if (!hasApplied) applications.Apply(players.Get(who.Id), home.Id);
    }

    private string FreeName(string name)
    {
        var free = name;
        for (var number = 2; guilds.FindByName(free) is not null; number++) free = $"{name}{number}";

        return free;
    }
}

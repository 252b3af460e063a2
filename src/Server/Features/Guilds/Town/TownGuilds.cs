namespace Yorunami.Server;

/// <summary>The guilds that the townspeople have founded. Whatever becomes of one, they come back to it.</summary>
internal sealed class TownGuilds(
    Town town, TownTables tables, Guilds guilds, GuildApplications applications, PlayerStore players, Agenda agenda,
    GameClock clock) : Feature, ITownLife
{
    /// <summary>A guild keeps its habit only while the townspeople run it.</summary>
    public GuildHabit HabitOf(Guild guild) =>
        town.Find(guild.MasterId) is null ? GuildHabit.None : PlanOf(guild.FounderId)?.Habit ?? GuildHabit.None;

    public TownGuild? PlanOf(int founderId) => tables.Guilds.Find(plan => plan.MasterId == founderId);

    public void OnTownOpened() => tables.Guilds.ForEach(Found);

    public void OnVisit(Townsperson visitor)
    {
        if (visitor.HomeGuild != 0 && guilds.GuildIdOf(visitor.Id) == 0) agenda.Book<GuildHomecoming>(clock.Now, visitor.Id);
    }

    /// <summary>Unless it stands. All who belong to it and are free come along.</summary>
    public void Found(TownGuild plan)
    {
        if (guilds.FoundedBy(plan.MasterId) is not null) return;
        var charter = new GuildCharter(plan.Icon, plan.Style, !plan.NeedsApproval, plan.Description, plan.Message);
        var guild = guilds.Found(players.Get(plan.MasterId), FreeName(plan.Name), charter, plan.Places);
        foreach (var who in town.All.Where(each => each.HomeGuild == plan.Id && guilds.GuildIdOf(each.Id) == 0))
            guilds.Join(players.Get(who.Id), guild.Id);
    }

    /// <summary>Where a person has become the master, one must ask as anybody else.</summary>
    public void ComeHome(Townsperson who)
    {
        var plan = tables.Guilds.Single(each => each.Id == who.HomeGuild);
        if (guilds.FoundedBy(plan.MasterId) is not { } home) Found(plan);
        else if (applications.AskedBy(who.Id) == 0) applications.Apply(players.Get(who.Id), home.Id);
    }

    private string FreeName(string name) => Enumerable.Range(2, int.MaxValue - 2)
        .Select(number => name + number).Prepend(name).First(each => guilds.FindByName(each) is null);
}

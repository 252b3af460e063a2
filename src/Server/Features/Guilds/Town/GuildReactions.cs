namespace Yorunami.Server;

/// <summary>Books what the townspeople do about that which happens in a guild.</summary>
internal sealed class GuildReactions(
    Town town, TownGuilds townGuilds, TownTables tables, Guilds guilds, GuildApplications applications, Sessions sessions,
    Agenda agenda, GameClock clock, Dice dice) : Feature, IGuildWatcher
{
    private const int MinutesBetweenSuitors = 2, MinutesBeforeClosing = 10, MinutesOfTrial = 5;

    // Only while somebody is there to see it: an empty city has nothing to catch up on.
    public override void OnLogin(Call call, bool isFirstOfDay) => BookClosing();

    public void OnFounded(Guild guild)
    {
        if (town.Find(guild.FounderId) is null)
        {
            var suitors = town.All.Where(each => each is { HomeGuild: 0, Habit: Habit.None or Habit.Withdraws });
            foreach (var (turn, who) in suitors.Where(each => guilds.GuildIdOf(each.Id) == 0).Index())
                agenda.Book<GuildSuit>(InMinutes(1 + turn * MinutesBetweenSuitors), who.Id, guild.Id);
        }
        else if (townGuilds.HabitOf(guild) == GuildHabit.Closes && sessions.SignedIn.Count > 0)
        {
            BookClosing();
        }
    }

    public void OnApplied(Guild guild, int playerId) => town.React<GuildAnswer>(guild.MasterId, playerId);

    public void OnAppointed(Guild guild) => applications.ApplicantsOf(guild.Id).ForEach(card => OnApplied(guild, card.Id));

    public void OnJoined(Guild guild, int playerId)
    {
        if (town.Find(playerId) is null) Receive(guild, playerId);
        else if (town.Find(guild.MasterId) is null) town.React<GuildRemark>(playerId, playerId, GuildRemark.Joined);
    }

    // Who comes back in time begins anew.
    public void OnLeft(Guild guild, int playerId)
    {
        agenda.Cancel<GuildHandover>(guild.MasterId, playerId);
        agenda.Cancel<GuildTrialEnd>(guild.MasterId, playerId);
        agenda.Cancel<GuildRemark>(guild.MasterId, playerId);
    }

    public void OnDisbanded(Guild guild)
    {
        if (townGuilds.HabitOf(guild) == GuildHabit.Closes) town.React<GuildHomecoming>(guild.FounderId);
    }

    private void Receive(Guild guild, int personId)
    {
        var members = guilds.MemberIdsOf(guild.Id);
        if (town.Awake(clock.Now).FindAll(each => members.Contains(each.Id)) is { Count: > 0 } hosts)
            town.React<GuildRemark>(dice.Pick(hosts).Id, personId, GuildRemark.Welcome);
        switch (townGuilds.HabitOf(guild))
        {
            case GuildHabit.HandsOver:
                agenda.Book<GuildHandover>(InMinutes(1), guild.MasterId, personId);
                break;
            case GuildHabit.Trial:
                agenda.Book<GuildRemark>(InMinutes(MinutesOfTrial - 1), guild.MasterId, personId, GuildRemark.Trial);
                agenda.Book<GuildTrialEnd>(InMinutes(MinutesOfTrial), guild.MasterId, personId);
                break;
        }
    }

    private void BookClosing()
    {
        if (town.IsLively && tables.Guilds.Find(plan => plan.Habit == GuildHabit.Closes) is { } plan
            && guilds.GuildOf(plan.MasterId) is { IsDisbanding: false })
        {
            agenda.BookOnce<GuildClosing>(InMinutes(MinutesBeforeClosing), plan.MasterId);
        }
    }

    private long InMinutes(int minutes) => clock.After(TimeSpan.FromMinutes(minutes));
}

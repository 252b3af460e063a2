namespace Yorunami.Server;

internal sealed class GuildReactions(
    Town town, TownGuilds townGuilds, TownTables tables, Guilds guilds, GuildApplications applications, Sessions sessions,
    Agenda agenda, GameClock clock, Dice dice) : Feature, IGuildWatcher
{
    private const int MinutesBetweenApplicants = 2, MinutesBeforeClosing = 10, MinutesOfTrial = 5;

    // One guild of the townspeople is disbanded and founded again, over and over. This happens only while a person is connected.
    // Otherwise the server would have to make up for every missed round when it starts again.
    public override void OnLogin(Call call, bool isFirstOfDay) => BookClosing();

    public void OnFounded(Guild guild)
    {
        var isPersonsGuild = town.Find(guild.FounderId) is null;
        if (isPersonsGuild)
        {
            // The townspeople without a guild apply one after the other. Those with a habit don't apply, except the one who later
            // withdraws the application.
            var applicants = town.All.Where(each => each is { HomeGuild: 0, Habit: Habit.None or Habit.Withdraws });
            foreach (var (turn, who) in applicants.Where(each => guilds.GuildIdOf(each.Id) == 0).Index())
                agenda.Book<NewGuildApplication>(InMinutes(1 + turn * MinutesBetweenApplicants), who.Id, guild.Id);
        }
        else if (townGuilds.HabitOf(guild) == GuildHabit.Closes && sessions.LoggedIn.Count > 0)
        {
            BookClosing();
        }
    }

    // Only a townsperson reacts here. A master who is a person answers by themselves.
    public void OnApplied(Guild guild, int playerId) => town.React<GuildAnswer>(guild.MasterId, subject: playerId);

    public void OnAppointed(Guild guild) => applications.ApplicantsOf(guild.Id).ForEach(card => OnApplied(guild, card.Id));

    public void OnJoined(Guild guild, int playerId)
    {
        var isPerson = town.Find(playerId) is null;
        if (isPerson)
        {
            Receive(guild, playerId);
            return;
        }

        // The remark is about the newcomer, so the speaker is also its subject.
        var isPersonsGuild = town.Find(guild.MasterId) is null;
        if (isPersonsGuild) town.React<GuildRemark>(playerId, subject: playerId, GuildRemark.Joined);
    }

    // Cancels what the guild's master was to do with the former member. If that player joins again, it is booked anew.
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
        var hosts = town.Awake(clock.Now).FindAll(each => members.Contains(each.Id));
        if (hosts.Count > 0) town.React<GuildRemark>(dice.Pick(hosts).Id, subject: personId, GuildRemark.Welcome);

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
        if (!town.IsLively) return;

        var closingGuild = tables.Guilds.Find(plan => plan.Habit == GuildHabit.Closes);
        if (closingGuild is not null && guilds.GuildOf(closingGuild.FounderId) is { IsDisbanding: false })
            agenda.BookOnce<GuildClosing>(InMinutes(MinutesBeforeClosing), closingGuild.FounderId);
    }

    private long InMinutes(int minutes) => clock.After(TimeSpan.FromMinutes(minutes));
}

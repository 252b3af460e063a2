namespace Yorunami.ServerRig;

/// <summary>Gives a prepared player a place in a guild. Needs a server with townspeople.</summary>
public static class Clubs
{
    private const string Prose = "よるの波にのって、のんびり。";

    /// <summary>The charter of a guild whose looks and texts don't matter. The guild takes in everybody who applies.</summary>
    internal static GuildCharter OpenCharter { get; } = new("GuildIcon01", Style: 1, IsOpen: true, Prose, Prose);

    public static void Join(Draft draft, string guild) => draft.Get<Guilds>().Join(draft.Player, IdOf(draft, guild));

    /// <summary>Applies for a place in this guild. The guild's master will never answer.</summary>
    public static void ApplyTo(Draft draft, string name)
    {
        var guild = draft.Get<Guilds>().Get(IdOf(draft, name));
        draft.Get<GuildApplications>().Apply(draft.Player, guild.Id);
        draft.Get<Agenda>().Cancel<GuildAnswer>(guild.MasterId, draft.Player.Id);
    }

    /// <summary>Makes the player the master of a new guild. Its members and applicants are townspeople.</summary>
    /// <param name="members">The number of members, including the master.</param>
    /// <param name="isWordy">Whether the guild's name and texts are as long as they may be.</param>
    public static void Lead(Draft draft, int members = 1, int applicants = 0, bool isWordy = false)
    {
        var guilds = draft.Get<Guilds>();
        var players = draft.Get<PlayerStore>();
        var charter = new GuildCharter(
            "GuildIcon01", 1, IsOpen: false,
            Text("眠れない人が、なんとなく集まる部室です。レイドは21時から。来られる日だけでどうぞ。", GuildLimits.Description),
            Text("今月の目標は、ギルドpt 50万！ ペンライトが余った人は、救援へ行きましょう。", GuildLimits.Message));
        draft.Player.Gold += SystemParameters.GuildFoundingCost;
        var guild = guilds.Create(draft.Player, Text("夜食放送部", GuildLimits.Name), charter);
        var willing = draft.Get<Town>().All.Where(who => who.Habit == Habit.None && guilds.GuildOf(who.Id)?.MasterId != who.Id);
        foreach (var (place, who) in willing.Take(members - 1 + applicants).ToList().Index())
        {
            if (guilds.GuildOf(who.Id) is { } former) guilds.Remove(former, who.Id);
            if (place < applicants) draft.Get<GuildApplications>().Apply(players.Get(who.Id), guild.Id);
            else guilds.Join(players.Get(who.Id), guild.Id);

            // The members have been there for a while, so they don't greet anybody.
            draft.Get<Agenda>().Cancel<GuildRemark>(who.Id, who.Id);
        }

        string Text(string text, GuildLimits.Length length) =>
            isWordy ? string.Concat(Enumerable.Repeat(text, length.Most))[..length.Most] : text;
    }

    public static void BeTakenIn(Draft draft)
    {
        var guild = draft.Get<Guilds>().Get(draft.Get<GuildApplications>().GuildAppliedTo(draft.Player.Id));
        draft.Get<GuildApplications>().Accept(guild.MasterId, guild.Id, draft.Player.Id);
    }

    public static void BeSentAway(Draft draft)
    {
        var guild = draft.Get<Guilds>().GuildOf(draft.Player.Id)!;
        draft.Get<GuildLeadership>().Expel(guild.MasterId, guild.Id, draft.Player.Id);
    }

    public static void BeRefused(Draft draft)
    {
        var guild = draft.Get<Guilds>().Get(draft.Get<GuildApplications>().GuildAppliedTo(draft.Player.Id));
        draft.Get<GuildApplications>().Refuse(guild.MasterId, guild.Id, draft.Player.Id);
    }

    public static void Disband(Draft draft) =>
        draft.Get<GuildLeadership>().Disband(draft.Player.Id, draft.Get<Guilds>().GuildIdOf(draft.Player.Id));

    private static int IdOf(Draft draft, string guild) => draft.Get<Guilds>().FindByName(guild)!.Id;
}

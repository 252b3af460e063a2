namespace Yorunami.Server;

/// <summary>Tells the clients of a guild's members at once what happens to the guild.</summary>
internal sealed class GuildUpdates(
    Guilds guilds, GuildApplications applications, GuildJson guildJson, Updates updates, Pushes pushes)
    : Feature, IGuildWatcher, IPresenceWatcher
{
    public const string OwnGuild = "society", Applicants = "societyApplicants";

    private const int JoinedPush = 22, LeftPush = 23;

    public override void AddSections(Sections sections)
    {
        sections.Add(OwnGuild, player => guilds.GuildOf(player.Id) is { } guild ? guildJson.Whole(guild) : null).SentAtOnce();
        sections.AddList(Applicants, ApplicantsFor, guildJson.Person).SentAtOnce();
    }

    public override void Describe(Player player, JsonObject playerMsg) => playerMsg["societyId"] = guilds.GuildIdOf(player.Id);

    public void OnApplied(Guild guild, int playerId) => updates.Send(guild.MasterId, Applicants);

    public void OnApplicationEnded(Guild guild) => updates.Send(guild.MasterId, Applicants);

    public void OnJoined(Guild guild, int playerId)
    {
        TellOthers(guild, playerId);
        TellMember(playerId, JoinedPush, () => WireJson.Write(guildJson.Whole(guild)));
    }

    public void OnLeft(Guild guild, int playerId)
    {
        TellOthers(guild, playerId);
        TellMember(playerId, LeftPush, () => "");
    }

    public void OnPresenceChanged(int playerId)
    {
        if (guilds.GuildOf(playerId) is { } guild) TellOthers(guild, playerId);
    }

    // Only the master sees the applicants. So the new master's client gets their list, and the former master's gets an empty one.
    public void OnAppointed(Guild guild) => guilds.MemberIdsOf(guild.Id).ForEach(id => updates.Send(id, OwnGuild, Applicants));

    private IEnumerable<Card> ApplicantsFor(Player player) =>
        guilds.GuildOf(player.Id) is { } guild && guild.MasterId == player.Id ? applications.ApplicantsOf(guild.Id) : [];

    private void TellOthers(Guild guild, int playerId) =>
        guilds.MemberIdsOf(guild.Id).Where(id => id != playerId).ToList().ForEach(id => updates.Send(id, OwnGuild));

    // Townspeople have no client, so nothing is written for them.
    private void TellMember(int playerId, int pushType, Func<string> content)
    {
        if (!Player.IsPerson(playerId)) return;

        pushes.Send(playerId, new Push(ConnectionKind.Main, pushType, content()));
        updates.Send(playerId, PlayerRecord.Key);
    }
}

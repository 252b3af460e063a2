namespace Yorunami.Server;

/// <summary>
/// A townsperson says something in their guild's chat about a member. The deed's subject is the member, and its note is the
/// line's topic.
/// </summary>
[Stored("guild-remark")]
internal sealed class GuildRemark(Town town, Talk talk, Guilds guilds, Cards cards, Chat chat) : Deed
{
    public const string Welcome = "welcome", Joined = "joined", HandsOver = "hands-over", Trial = "trial", Closes = "closes";

    public override void Run(Appointment appointment)
    {
        var member = cards.Get((int)appointment.Subject);
        var speaker = town.Find(appointment.Who);
        if (speaker is null || guilds.GuildIdOf(speaker.Id) != guilds.GuildIdOf(member.Id)) return;

        var line = talk.PickLine(TalkKind.Event, appointment.Note, speaker, new TalkWords(Player: member.Name));
        if (line is not null) chat.SayInGuild(speaker.Id, line);
    }
}

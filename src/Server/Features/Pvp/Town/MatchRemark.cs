namespace Yorunami.Server;

/// <summary>
/// A townsperson writes a private line to a person. The deed's subject is the person, and its note is the line's topic.
/// </summary>
[Stored("club-remark")]
internal sealed class MatchRemark(Town town, Talk talk, Chat chat) : Deed
{
    public override void Run(Appointment appointment)
    {
        if (town.Find(appointment.Who) is { } speaker && talk.PickLine(TalkKind.Private, appointment.Note, speaker) is { } line)
            chat.SayUnasked(speaker.Id, (int)appointment.Subject, line);
    }
}

namespace Yorunami.Server;

/// <summary>A line that townspeople say, as the table has it.</summary>
/// <param name="Hours">The quarters of the day in which the line may be said. If there are none, it may always be said.</param>
/// <param name="SpeakerId">The id of the only townsperson who says the line, or 0 if everybody with its voice may.</param>
internal sealed record TalkLine(TalkKind Kind, string Topic, Hours Hours, int SpeakerId, Voice Voice, string Text)
{
    public bool Suits(Townsperson speaker, long time)
    {
        if (Hours != Hours.Never && !Hours.Include(time)) return false;

        if (SpeakerId != 0) return speaker.Id == SpeakerId;

        var saysOnlyOwnLines = speaker.Habit is Habit.Official or Habit.Silent;
        return speaker.Voice == Voice && !saysOnlyOwnLines;
    }
}

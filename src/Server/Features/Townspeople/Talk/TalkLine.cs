namespace Yorunami.Server;

/// <param name="Hours">When it may be said; without any, always.</param>
/// <param name="SpeakerId">0 where anyone of that voice may say it.</param>
internal sealed record TalkLine(TalkKind Kind, string Topic, Hours Hours, int SpeakerId, Voice Voice, string Text)
{
    public bool Suits(Townsperson speaker, long time) =>
        (Hours == Hours.Never || Hours.Include(time)) && (SpeakerId == 0 ? HasTheVoice(speaker) : speaker.Id == SpeakerId);

    private bool HasTheVoice(Townsperson speaker) =>
        speaker.Voice == Voice && speaker.Habit is not (Habit.Official or Habit.Silent);
}

namespace Yorunami.TestHost;

/// <summary>Notes that a player has seen the opening of every chapter that they have begun.</summary>
internal sealed class SeenChapters : IDevicePreparation
{
    public void Prepare(PreparedAccount account)
    {
        var chapters = account.Kind switch
        {
            Prepared.New => 0,
            Prepared.PastTutorial => 1,
            Prepared.MidGame => 5,
            _ => 7,
        };
        for (var chapter = 1; chapter <= chapters; chapter++)
            Preferences.SetText(ChapterMarks.KeyOf(account.PlayerId, chapter), $"{chapter}");
    }
}

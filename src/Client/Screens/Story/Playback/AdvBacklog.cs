namespace Yorunami.Client;

/// <summary>A line of the story in the backlog. It has an entry for each page of the line that the player has read.</summary>
public sealed class AdvBacklog : IBacklogPage
{
    public List<AdvBacklogDataInPage> dataList { get; } = [];

    public string MainCharacterNameText { get; private set; } = "";
    public bool IsVoice { get; private set; }

    /// <summary>
    /// Whether the line has a voice, and the player has read more than one of its pages. All pages have the same recording.
    /// </summary>
    public bool IsMultiVoice { get; private set; }

    /// <param name="line">The same line at each call.</param>
    public void AddLog(NovelLine line, int innerPage)
    {
        dataList.Add(new AdvBacklogDataInPage(line, innerPage));
        RemakeLog();
    }

    public string MakeLogText() => string.Concat(dataList.Select(TextOf));

    public string GetCharacerLabel(int index) => dataList.ElementAtOrDefault(index)?.CharacterLabel ?? "";

    public NovelFile? GetVoiceFile(int index) => dataList.ElementAtOrDefault(index)?.DataInPage.Voice;

    public float GetVoiceVolumeScale(int index) => dataList.ElementAtOrDefault(index)?.DataInPage.VoiceVolumeScale ?? 1;

    public int FindVoiceFileIndex(string fileName) => dataList.FindIndex(entry => entry.DataInPage.Voice?.Name == fileName);

    public int FindFisttVoiceFileIndex() => dataList.FindIndex(entry => entry.DataInPage.Voice is not null);

    private static string TextOf(AdvBacklogDataInPage entry)
    {
        var line = entry.DataInPage;
        var text = line.Voice is null ? entry.LogText : SoundTag.Around(entry.LogText, line.Voice.Name);
        return line.EndsWithLineBreak ? text + "\n" : text;
    }

    private void RemakeLog()
    {
        MainCharacterNameText = dataList.Find(entry => entry.CharacterNameText != "")?.CharacterNameText ?? "";
        var pagesWithVoice = dataList.Count(entry => entry.DataInPage.Voice is not null);
        IsVoice = pagesWithVoice > 0;
        IsMultiVoice = pagesWithVoice > 1;
    }

    public sealed class AdvBacklogDataInPage(NovelLine line, int innerPage)
    {
        /// <summary>The whole line to which the page belongs.</summary>
        public NovelLine DataInPage => line;

        public string LogText { get; } = NovraHost.WithPlayerName(line.Pages.ElementAtOrDefault(innerPage) ?? "");
        public string CharacterLabel { get; } = line.Speaker?.Label ?? "";
        public string CharacterNameText { get; } = NovraHost.WithPlayerName(line.Speaker?.Name ?? "");
    }
}

namespace Yorunami.Client;

/// <summary>One page of the backlog: an entry for each inner page of a line that has been shown.</summary>
public sealed class AdvBacklog : IBacklogPage
{
    public List<AdvBacklogDataInPage> dataList { get; } = [];

    public string MainCharacterNameText { get; private set; } = "";
    public bool IsVoice { get; private set; }
    public bool IsMultiVoice { get; private set; }

    public void AddLog(NovelLine line, int innerPage)
    {
        dataList.Add(new AdvBacklogDataInPage(line, innerPage));
        RemakeLog();
    }

    public string MakeLogText() => string.Concat(dataList.Select(entry =>
        (entry.DataInPage.Voice is { } voice ? SoundTag.Around(entry.LogText, voice.Name) : entry.LogText)
        + (entry.DataInPage.EndsWithLineBreak ? "\n" : "")));

    public string GetCharacerLabel(int index) => dataList.ElementAtOrDefault(index)?.CharacterLabel ?? "";

    public NovelFile? GetVoiceFile(int index) => dataList.ElementAtOrDefault(index)?.DataInPage.Voice;

    public float GetVoiceVolumeScale(int index) => dataList.ElementAtOrDefault(index)?.DataInPage.VoiceVolumeScale ?? 1;

    public int FindVoiceFileIndex(string fileName) => dataList.FindIndex(entry => entry.DataInPage.Voice?.Name == fileName);

    public int FindFisttVoiceFileIndex() => dataList.FindIndex(entry => entry.DataInPage.Voice is not null);

    private void RemakeLog()
    {
        MainCharacterNameText = dataList.Find(entry => entry.CharacterNameText != "")?.CharacterNameText ?? "";
        var voices = dataList.Count(entry => entry.DataInPage.Voice is not null);
        (IsVoice, IsMultiVoice) = (voices > 0, voices > 1);
    }

    public sealed class AdvBacklogDataInPage(NovelLine line, int innerPage)
    {
        public NovelLine DataInPage => line;
        public string LogText { get; } = NovraHost.WithPlayerName(line.Pages.ElementAtOrDefault(innerPage) ?? "");
        public string CharacterLabel { get; } = line.Speaker?.Label ?? "";
        public string CharacterNameText { get; } = NovraHost.WithPlayerName(line.Speaker?.Name ?? "");
    }
}

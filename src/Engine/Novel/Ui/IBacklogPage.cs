namespace Yorunami.Engine;

/// <summary>A line in the backlog. The game decides what is kept of it.</summary>
public interface IBacklogPage
{
    string MainCharacterNameText { get; }

    /// <summary>Adds a page of the line, once it is shown.</summary>
    /// <param name="innerPage">The index of the page in the line.</param>
    void AddLog(NovelLine line, int innerPage);

    /// <summary>The text of all pages. Pages with a voice are marked by <see cref="SoundTag"/>.</summary>
    string MakeLogText();

    /// <summary>The label of the character that speaks a page of the line; empty for nobody.</summary>
    string GetCharacerLabel(int index);

    NovelFile? GetVoiceFile(int index);

    float GetVoiceVolumeScale(int index);

    /// <summary>The index of the first page with a voice, or -1.</summary>
    int FindFisttVoiceFileIndex();
}

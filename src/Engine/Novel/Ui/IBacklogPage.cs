namespace Yorunami.Engine;

/// <summary>What the backlog keeps of one line. The game says what that is.</summary>
public interface IBacklogPage
{
    string MainCharacterNameText { get; }

    /// <summary>One of the line's pages has been shown.</summary>
    void AddLog(NovelLine line, int innerPage);

    /// <summary>The text, in which <see cref="SoundTag"/> marks what has a voice.</summary>
    string MakeLogText();

    string GetCharacerLabel(int index);

    NovelFile? GetVoiceFile(int index);

    float GetVoiceVolumeScale(int index);

    int FindFisttVoiceFileIndex();
}

namespace Yorunami.Engine;

public sealed record NovelLine(string Text, NovelCharacter? Speaker = null, NovelFile? Voice = null)
{
    public const string PageBreak = "<p>";

    public float VoiceVolumeScale { get; init; } = 1;

    /// <summary>Whether the text that follows in the backlog begins on a new line.</summary>
    public bool EndsWithLineBreak { get; init; } = true;

    public string[] Pages => Text.Split(PageBreak);
}

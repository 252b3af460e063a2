namespace Yorunami.Engine;

/// <summary>What one command says. It is shown as one page for each part between two "&lt;p&gt;".</summary>
public sealed record NovelLine(string Text, NovelCharacter? Speaker = null, NovelFile? Voice = null)
{
    public const string PageBreak = "<p>";

    public float VoiceVolumeScale { get; init; } = 1;

    /// <summary>In the backlog, what follows begins a new line.</summary>
    public bool EndsWithLineBreak { get; init; } = true;

    public string[] Pages => Text.Split(PageBreak);
}

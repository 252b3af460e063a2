namespace Yorunami.Engine;

/// <summary>What a <see cref="NovelPlayer"/> needs of the game around it, and where the game may join in.</summary>
public abstract class NovelHost : Component
{
    /// <summary>A loader for a path below the project's folder, such as "Sound/BGM/calm.ogg".</summary>
    public abstract NovelFile FileOf(string path, NovelFileType type);

    public abstract IBacklogPage NewBacklogPage();

    /// <summary>A command of the game's own; none leaves the row to the player.</summary>
    public virtual NovelCommand? CommandOf(StringGrid.Row row) => null;

    /// <summary>Every text passes here on its way to the reader.</summary>
    public virtual string Personalise(string text) => text;

    /// <summary>The drawing that a picture's name stands for at this moment.</summary>
    public virtual string DrawingOf(string picture) => picture;

    /// <summary>Voices may be a download of their own; one that is not installed is not asked for.</summary>
    public virtual bool HasVoice(string name) => true;

    public virtual float VolumeOf(NovelChannel channel) => 1;

    public virtual void OnPageBegins(NovelCommand first) { }

    public virtual void OnMusicStarts() { }

    /// <summary>The reader has pressed one of the player's controls.</summary>
    public virtual void OnControlUsed() { }

    /// <summary>A scenario is about to be cut short.</summary>
    public virtual void OnEndingAtOnce() { }

    /// <summary>A scenario is about to end, one way or the other.</summary>
    public virtual void OnEnding() { }
}

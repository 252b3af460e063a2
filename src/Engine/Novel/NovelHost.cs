namespace Yorunami.Engine;

/// <summary>The game's side of a <see cref="NovelPlayer"/>: gives it files and volumes, and is told what happens.</summary>
public abstract class NovelHost : Component
{
    /// <summary>The file at a path below the stories' folder, such as "Sound/BGM/calm.ogg".</summary>
    public abstract NovelFile FileOf(string path, NovelFileType type);

    public abstract IBacklogPage NewBacklogPage();

    /// <summary>The game's own command for a row, or null for a command that <see cref="NovelPlayer"/> itself has.</summary>
    public virtual NovelCommand? CommandOf(StringGrid.Row row) => null;

    /// <summary>Changes a text before it is shown, for example to insert the reader's name.</summary>
    public virtual string Personalise(string text) => text;

    /// <summary>
    /// The name of the picture to show when a scene names this one. The game can choose another picture, for example by day.
    /// </summary>
    public virtual string PictureFor(string picture) => picture;

    /// <summary>Voices may be a download of their own.</summary>
    public virtual bool HasVoice(string name) => true;

    public virtual float VolumeOf(NovelChannel channel) => 1;

    public virtual void OnPageBegins(NovelCommand first) { }

    public virtual void OnMusicStarts() { }

    /// <summary>Called when the reader has pressed one of the story's own buttons, such as the backlog's.</summary>
    public virtual void OnControlUsed() { }

    /// <summary>Called before a scenario ends early, for example because it is skipped.</summary>
    public virtual void OnEndingEarly() { }

    /// <summary>Called before the stage is cleared: whenever a scenario ends, and before a scenario begins.</summary>
    public virtual void OnClearing() { }
}

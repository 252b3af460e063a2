namespace Yorunami.Engine;

/// <summary>A named piece of content: a picture, a sound, a template, a text.</summary>
public abstract class Asset : EngineObject
{
    public string Name { get; set; } = "";

    public event Action? Released;

    /// <summary>Gives the asset back: it frees what it holds and reads as none.</summary>
    public void Release()
    {
        if (IsGone) return;
        IsGone = true;
        OnReleased();
        Released?.Invoke();
    }

    protected virtual void OnReleased() { }

    public override string ToString() => Name;
}

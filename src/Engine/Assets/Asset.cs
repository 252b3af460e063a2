namespace Yorunami.Engine;

/// <summary>A piece of content with a name, such as a picture, a sound, a template or a text.</summary>
public abstract class Asset : EngineObject
{
    public string Name { get; set; } = "";

    public event Action? Released;

    /// <summary>Frees what the asset holds. From then on the asset equals null.</summary>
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

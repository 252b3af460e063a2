namespace Yorunami.Client;

/// <summary>A row with a text, which can be clicked.</summary>
public sealed class ButtonAndText : Component
{
    public Text UIText = null!;

    /// <summary>Called with <see cref="param"/> when the row is clicked.</summary>
    public OnClick? onClick;

    /// <summary>The value by which <see cref="onClick"/> knows which row was clicked.</summary>
    public object? param;

    public delegate void OnClick(object? param);

    public string text
    {
        get => UIText?.Value ?? "";
        set => UIText?.Value = value;
    }

    public void OnClickButton() => onClick?.Invoke(param);
}

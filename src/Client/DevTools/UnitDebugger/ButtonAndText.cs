/*
 * Hands param to onClick on each click, so one handler can serve many rows and tell them apart.
 */
namespace Yorunami.Client;

public sealed class ButtonAndText : Component
{
    public Text UIText = null!;

    public OnClick? onClick;

    public object? param;

    public delegate void OnClick(object? param);

    public string text
    {
        get => UIText?.Value ?? "";
        set => UIText?.Value = value;
    }

    public void OnClickButton() => onClick?.Invoke(param);
}

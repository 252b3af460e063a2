namespace Yorunami.Client;

/// <summary>A button whose label can be read and written through it.</summary>
public class GameButton : Button
{
    private Text? textTitle;

    public string Text
    {
        get => Title?.Value ?? "";
        set => Title?.Value = value;
    }

    // Looked up on first use, since a template sets the text before the button is created.
    private Text? Title => textTitle ??= Owner.GetInTree<Text>(includeInactive: true);
}

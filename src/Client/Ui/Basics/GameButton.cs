namespace Yorunami.Client;

public class GameButton : Button
{
    private Text? textTitle;

    public string Text
    {
        get => Title?.Value ?? "";
        set => Title?.Value = value;
    }

    // This can't wait until the button is created, since a template sets the text before.
    private Text? Title => textTitle ??= Owner.GetInTree<Text>(includeInactive: true);
}

namespace Yorunami.Client;

/// <summary>The heading of a section of the help.</summary>
public sealed class GameHelpTitle : Component
{
    [Wired] public Text titleTxt = null!;

    public void SetTitle(string text) => titleTxt.Value = text;
}

namespace Yorunami.Client;

/// <summary>The heading of a section of the help.</summary>
public sealed class GameHelpTitle : Component
{
    [Wired] public Text titleTxt = null!;
    [Wired] public Image rail = null!, plate = null!;

    public void SetTitle(string text, Color line) => (titleTxt.Value, rail.Color, plate.Color) = (text, line, line);
}

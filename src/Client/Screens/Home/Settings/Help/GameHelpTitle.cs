namespace Yorunami.Client;

public sealed class GameHelpTitle : Component
{
    [Wired] public Text titleTxt = null!;
    [Wired] public Image rail = null!, plate = null!;

    /// <param name="line">The colour of the section, which looks like a line on a route map.</param>
    public void SetTitle(string text, Color line)
    {
        titleTxt.Value = text;
        rail.Color = line;
        plate.Color = line;
    }
}

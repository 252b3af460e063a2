using Yorunami.Engine;

namespace Yorunami.Game;

/// <summary>
/// A page that says why the game can't begin. It uses none of the packed content, since that may be what is missing.
/// </summary>
internal sealed class TroublePage : GuiComponent
{
    private const float Margin = 168, Width = 800;

    private static readonly TextStyle Heading = GuiSkin.Paragraph with { Size = 34, Bold = true };
    private static readonly TextStyle Reading = GuiSkin.Paragraph with { Size = 22, LineHeight = 1.6f };
    private static readonly TextStyle Small = GuiSkin.Paragraph with { Size = 15, Color = GuiSkin.FaintInk };
    private static readonly TextStyle Caption = GuiSkin.Centred with { Size = 20, Bold = true };

    private string heading = "", reason = "", details = "";

    /// <param name="details">Something that helps to solve the problem: a path, or the system's own message.</param>
    public static void Show(string reason, string details, string heading = "ヨルナミをはじめられません")
    {
        var page = new SceneObject(nameof(TroublePage)).Add<TroublePage>();
        page.heading = heading;
        page.reason = reason;
        page.details = details;
    }

    protected override void OnGui(Gui gui)
    {
        gui.Fill(new Rect(0, 0, Screen.Size.X, Screen.Size.Y), GuiSkin.Panel);
        gui.Label(new Rect(Margin, 150, Width, 50), heading, Heading);
        gui.Label(new Rect(Margin, 220, Width, 80), reason, Reading);
        gui.Label(new Rect(Margin, 320, Width, 110), details, Small);
        var isClosed = gui.Button(new Rect(Margin, 450, 240, 58), "閉じる", Caption);
        if (isClosed || Input.IsHeld(Key.Escape) || Input.IsHeld(Key.Enter)) Device.Quit();
    }
}

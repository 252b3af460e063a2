using Yorunami.Server;

namespace Yorunami.TestHost;

// The ways to the developers' tools.
public sealed partial class Journey
{
    // Parts of the remarks that the tools log as errors only to make them stand out.
    private static readonly string[] Remarks =
    [
        "TOUCH_UPhero ", "TOUCH_UPmonster ", "unitLogic = ", " is not exiting!", "gacha_unit", "testa(Clone)", "A1:",
        "effectSettings_EffectDeactivated", "移动完成",
    ];

    /// <summary>Opens a developer's tool in place of the game. Has to be called before the first frame.</summary>
    public void OpenTool(string name)
    {
        OverlookRemarks();
        foreach (var firstPicture in Scenes.Roots.ToList()) firstPicture.Destroy();
        DevTool.Named(name)!.Open(Server.Settings.ContentFolder);
    }

    /// <summary>
    /// Puts the installed player on the server's list of developers, which the client reads during its start-up.
    /// </summary>
    public void ListAsDeveloper()
    {
        OverlookRemarks();
        Server.Announce(new Maintenance { DebugPlayers = $"{Account.PlayerId}" });
    }

    /// <summary>Makes the hidden drag that opens and closes the log console.</summary>
    public void DragCornerToCorner() => Drag(new Vector2(40, 4), Screen.Size - new Vector2(4));

    private void OverlookRemarks() =>
        EveryFrame(() => Host.Errors.RemoveAll(entry => entry.Exception is null && IsRemark(entry.Text)));

    private static bool IsRemark(string text)
    {
        // The probe that converts screen points into points of the world logs nothing but a point, such as "<1, 2, 3>".
        var isPoint = text is ['<', '-' or (>= '0' and <= '9'), ..];
        return isPoint || Remarks.Any(text.Contains);
    }
}

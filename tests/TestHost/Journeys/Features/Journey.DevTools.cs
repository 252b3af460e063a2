using Yorunami.Server;

namespace Yorunami.TestHost;

// The ways to the developers' tools.
public sealed partial class Journey
{
    /// <summary>What the tools write as errors only so that it stands out in the log.</summary>
    private static readonly string[] Remarks =
    [
        "TOUCH_UPhero ", "TOUCH_UPmonster ", "unitLogic = ", " is not exiting!", "gacha_unit", "testa(Clone)", "A1:",
        "effectSettings_EffectDeactivated", "移动完成",
    ];

    /// <summary>Before the first frame: the tool comes in the place of the game.</summary>
    public void OpenTool(string name)
    {
        OverlookRemarks();
        foreach (var firstPicture in Scenes.Roots.ToList()) firstPicture.Destroy();
        DevTool.Named(name)!.Open(Server.Settings.ContentFolder);
    }

    /// <summary>Before the start-up reads the list: puts the installed player on it.</summary>
    public void ListAsDeveloper()
    {
        OverlookRemarks();
        Server.Announce(new Maintenance { DebugPlayers = $"{Account.PlayerId}" });
    }

    /// <summary>The hidden drag that opens and closes the log console.</summary>
    public void DragCornerToCorner() => Drag(new Vector2(40, 4), Screen.Size - new Vector2(4));

    // The screen-to-world probe logs a bare point.
    private void OverlookRemarks() => EveryFrame(() => Host.Errors.RemoveAll(
        entry => entry.Exception is null
            && (Remarks.Any(entry.Text.Contains) || entry.Text is ['<', '-' or (>= '0' and <= '9'), ..])));
}

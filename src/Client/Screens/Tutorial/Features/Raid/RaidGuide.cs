namespace Yorunami.Client;

/// <summary>One of the four guides of the raid. It counts as done only at its end, and else comes again.</summary>
public abstract class RaidGuide : TutorialFeatureLogic
{
    protected const string Wall = "RaidEventView/content/win1/";
    protected const float CircleSeconds = 2;

    private const float CaptionHeight = 18;

    /// <summary>Only a guild has a raid, and the player may be sent away from it.</summary>
    public override bool IsMoot => DataManage.Player.societyId == 0;

    public override bool IsOnEndSave() => true;

    /// <summary>A beat that rings something, and darkens the rest meanwhile.</summary>
    protected ClickBtnMachine.MItem Flash(string path, float seconds, bool snug = false) =>
        Beat().SetFlashPath(path, seconds, Vector2.Zero).SetCheckOkDo(() => View.LightSpot(snug, below: snug ? CaptionHeight : 0));
}

namespace Yorunami.Client;

/// <summary>
/// The base of the four guides to the raid. A guide counts as done only at its end. If it ends before, it comes again.
/// </summary>
public abstract class RaidGuide : TutorialFeatureLogic
{
    protected const string Wall = "RaidEventView/content/win1/";
    protected const float CircleSeconds = 2;

    private const float CaptionHeight = 18;

    /// <summary>Without a guild, the player has no raid.</summary>
    public override bool IsFeatureClosed => DataManage.Player.societyId == 0;

    public override bool IsOnEndSave() => true;

    /// <summary>Adds a step that shows a ring around a thing for a while, and darkens the rest of the screen.</summary>
    /// <param name="snug">Whether the lit spot is only as large as the thing and the caption below it.</param>
    protected ClickBtnMachine.MItem Flash(string path, float seconds, bool snug = false)
    {
        var below = snug ? CaptionHeight : 0;
        return AddStep().SetFlashPath(path, seconds, Vector2.Zero).SetCheckOkDo(() => View.LightSpot(snug, below: below));
    }
}

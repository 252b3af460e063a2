/*
 * Shows one unit's model on a stand and lets it cheer with an animation, sounds and a speech
 * bubble. ShowModel has to supply the unit and its model first, since Cheer does nothing without
 * both.
 */
using System.Text.RegularExpressions;

namespace Yorunami.Client;

/// <summary>Where the main unit stands. A tap makes it cheer and greet the player.</summary>
public sealed partial class MainUnitStand : Component
{
    private const float BubbleSeconds = 4;

    [Wired] public SceneObject foot = null!, bubble = null!;
    [Wired] public Text words = null!;

    private MUnit? unit;
    private Unit3DModel? model;

    public void ShowModel(MUnit? shown)
    {
        // The same unit keeps its present model and bubble. Null is a valid argument and clears
        // the stand.
        if (shown == unit) return;
        unit = shown;
        GameUtilTool.ClearChild(foot);
        model = UserModelManager.InitUnitModel(foot, unit?.structureData, Vector3.Zero, Vector3.One, isUiModel: true);
        HideBubble();
    }

    public void Cheer()
    {
        if (unit is null || model == null) return;
        model.Play("Win");
        SoundControll.GetInstance().CreateSound(unit.mVoiceId);
        SoundControll.GetInstance().PlayerUnitSound(unit.topUnitSound);
        words.Value = FirstSentenceEnd().Replace(unit.mUnitBase.serifText, "$1\n", count: 1);
        bubble.SetActive(words.Value != "");
        // A second tap restarts the wait. After taps at 0 and 3 seconds the bubble closes at 7,
        // not at 4.
        CancelDelayed(HideBubble);
        Delay(HideBubble, BubbleSeconds);
    }

    [GeneratedRegex("([。！？]) ?(?=[^。！？])")]
    private static partial Regex FirstSentenceEnd();

    private void HideBubble() => bubble.SetActive(false);
}

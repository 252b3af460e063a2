namespace Yorunami.Client;

/// <summary>
/// How the side menu moves: the room dims and the knob turns with its slide, the needle runs to the touched key.
/// </summary>
public sealed class PocketRadio : Component
{
    private const float NeedleSeconds = 0.2f, KnobDegrees = 240;

    [Wired] public MouseDragMove slide = null!;
    [Wired] public SceneObject body = null!;
    [Wired] public AlphaGroup dim = null!;
    [Wired] public Transform knob = null!, needle = null!;
    [Wired] public Text track = null!;

    /// <summary>The length of the dial, whose middle the needle's place is counted from.</summary>
    public float dialWidth;

    /// <param name="station">From 0 to 1 along the dial.</param>
    public void TuneTo(float station)
    {
        Tween.KillAllOf(needle);
        needle.TweenLocalX((station - 0.5f) * dialWidth, NeedleSeconds);
    }

    protected override void OnLateFrame()
    {
        var openness = slide.Openness;
        if (openness > 0)
        {
            track.Value = MusicManager.GetInstance().OnAir?.trackName
                ?? LanguageManager.Get(StudioMusic.Playing?.TitleKey ?? "homeMusic");
        }

        body.SetActive(openness > 0);
        dim.Owner.SetActive(openness > 0);
        dim.Alpha = openness;
        knob.LocalAngles = new Vector3(0, 0, (1 - openness) * KnobDegrees - needle.LocalPosition.X / 2);
    }
}

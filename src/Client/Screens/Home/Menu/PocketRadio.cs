namespace Yorunami.Client;

/// <summary>
/// Animates the side menu, which looks like a pocket radio. While the menu slides in, the screen beneath gets dark and the
/// radio's knob turns. The needle on the dial moves to the button that the player touches, and the knob turns with it.
/// </summary>
public sealed class PocketRadio : Component
{
    private const float NeedleSeconds = 0.2f;
    private const float KnobDegreesToOpen = 240, KnobDegreesPerNeedlePixel = 0.5f;

    [Wired] public MouseDragMove slide = null!;
    [Wired] public SceneObject body = null!;
    [Wired] public AlphaGroup dim = null!;
    [Wired] public Transform knob = null!, needle = null!;
    [Wired] public Text track = null!;

    public float dialWidth;

    /// <param name="station">The place on the dial, from 0 at its left end to 1.</param>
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
            // While the radio is on, it is heard in place of the game's own music.
            var ownMusicKey = StudioMusic.Playing?.TitleKey ?? "homeMusic";
            track.Value = MusicManager.GetInstance().OnAir?.trackName ?? LanguageManager.Get(ownMusicKey);
        }

        body.SetActive(openness > 0);
        dim.Owner.SetActive(openness > 0);
        dim.Alpha = openness;

        var degreesToOpen = (1 - openness) * KnobDegreesToOpen;
        knob.LocalAngles = new Vector3(0, 0, degreesToOpen - needle.LocalPosition.X * KnobDegreesPerNeedlePixel);
    }
}

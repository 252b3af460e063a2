namespace Yorunami.Client;

public sealed class VolumeFader : Component
{
    private const int MeterSteps = 16;

    [Wired] public Slider slider = null!;
    [Wired] public Image meter = null!;
    [Wired] public Text number = null!;

    public SoundType sounds;

    /// <summary>The name of a sound that lets the player hear the new volume.</summary>
    public string sample = "";

    private static SoundControll Sound => SoundControll.GetInstance();

    public void ShowStored()
    {
        var volume = Sound.ChosenVolume(sounds);

        // Computed with decimals, since floats would show some volumes one percent too low.
        Show(volume, (int)((decimal)volume * 100));
    }

    public void Show(float volume, int percent)
    {
        slider.SetSilently(volume);
        number.Value = $"{percent}";
        meter.Fill = Sound.IsSoundOn ? MathF.Ceiling(volume * MeterSteps) / MeterSteps : 0;
    }

    private void Apply(float volume)
    {
        // Only whole percents are stored. So the slider shows the same number when the screen is opened again.
        Sound.ChooseVolume(sounds, MathF.Round(volume * 100) / 100);
        ShowStored();
    }

    private void Audition() => UiSound.Play(sample);
}

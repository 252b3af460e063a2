namespace Yorunami.Client;

/// <summary>Sets and stores the volume of one layer of sounds.</summary>
public sealed class VolumeFader : Component
{
    private const int MeterSteps = 16;

    [Wired] public Slider slider = null!;
    [Wired] public Image meter = null!;
    [Wired] public Text number = null!;
    public SoundType sounds;

    /// <summary>The cue that lets the player hear the new volume.</summary>
    public string sample = "";

    private static SoundControll Sound => SoundControll.GetInstance();

    public void ShowStored()
    {
        var volume = Sound.ChosenVolume(sounds);
        Show(volume, (int)((decimal)volume * 100));
    }

    public void Show(float volume, int percent)
    {
        slider.SetSilently(volume);
        number.Value = $"{percent}";
        meter.Fill = Sound.IsSoundOn ? MathF.Ceiling(volume * MeterSteps) / MeterSteps : 0;
    }

    /// <summary>In whole percents, which read the same when the screen opens again, however it rounds.</summary>
    private void Apply(float volume)
    {
        Sound.ChooseVolume(sounds, MathF.Round(volume * 100) / 100);
        ShowStored();
    }

    private void Audition() => UiSound.Play(sample);
}

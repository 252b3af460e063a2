namespace Yorunami.Client;

/// <summary>Sets and stores the volume of one layer of sound.</summary>
public sealed class VolumeSlider : Component
{
    public SoundType channel;

    [Wired] public Slider slider = null!;
    [Wired] public Counter percent = null!;

    public void SetVolume(float volume) => SoundControll.GetInstance().ChooseVolume(channel, volume);

    protected override void OnEnabled() => slider.SetSilently(SoundControll.GetInstance().ChosenVolume(channel));

    protected override void OnLateFrame() => percent.Show((int)MathF.Round(slider.Value * 100));
}

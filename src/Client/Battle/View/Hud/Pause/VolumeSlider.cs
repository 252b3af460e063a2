/*
 * Hands the player's volume for one sound channel to SoundControll, and shows the slider's place
 * as a rounded percentage, so that 0.456 reads 46.
 */
namespace Yorunami.Client;

public sealed class VolumeSlider : Component
{
    public SoundType channel;

    [Wired] public Slider slider = null!;
    [Wired] public Counter percent = null!;

    public void SetVolume(float volume) => SoundControll.GetInstance().ChooseVolume(channel, volume);

    protected override void OnEnabled() => slider.SetSilently(SoundControll.GetInstance().ChosenVolume(channel));

    protected override void OnLateFrame() => percent.Show((int)MathF.Round(slider.Value * 100));
}

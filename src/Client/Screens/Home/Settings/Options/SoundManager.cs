/*
 * Ties the switch for all sounds and the three volume faders to SoundControll, which holds the
 * values. Opening the panel only shows them, while a change of the switch is stored first and then
 * mutes or restores the sounds.
 */
namespace Yorunami.Client;

/// <summary>The sound panel in the settings.</summary>
public sealed class SoundManager : ScreenView
{
    /// <summary>The switch for all sounds. The volumes are kept while it is off.</summary>
    [Wired] public Toggle openBgSlider = null!;

    [Wired] public VolumeFader BGMVolumeSlider = null!, SEVolumeSlider = null!, VOICEVolumeSlider = null!;

    public static string BGM_VOLUME => SoundControll.BGM_VOLUME;
    public static string SE_VOLUME => SoundControll.SE_VOLUME;

    private static SoundControll Sound => SoundControll.GetInstance();

    protected override void OnOpening()
    {
        openBgSlider.SetSilently(Sound.IsSoundOn);
        ShowVolumes();
    }

    private void OpenBgSliderValueChange(bool isOn)
    {
        Sound.SaveSoundVolume(SoundVolumeType.SOUND_ON, isOn ? 1 : 0);
        if (isOn) Sound.RestoreAllSounds();
        else Sound.MuteAllSounds();
        // A fader's meter is empty while the sound is off, so all three are redrawn after each
        // switch.
        ShowVolumes();
        UiSound.Select();
    }

    private void ShowVolumes()
    {
        BGMVolumeSlider.ShowStored();
        SEVolumeSlider.ShowStored();
        VOICEVolumeSlider.ShowStored();
    }
}

using static Yorunami.Client.SettingManager;

namespace Yorunami.Client;

/// <summary>The options tab: two faders, the switches, and the way back to how everything began.</summary>
public sealed class SettingOptionControl : Component
{
    private const float QuietestMusic = 0.01f;

    [Wired] public VolumeFader sliderBGM = null!, sliderSE = null!;
    [Wired] public Toggle togEffect = null!, togSns = null!, togNormal = null!, togBattle = null!, togEn = null!, togAp = null!;

    /// <summary>When notices come, or that this computer shows none.</summary>
    [Wired] public Text noticesNote = null!;

    private (Toggle Switch, string Option)[] Switches =>
    [
        (togEffect, EFFECT_SHOW), (togSns, SNS_SHOW),
        (togNormal, PUSH_NORMAL), (togBattle, PUSH_BATTLE), (togEn, PUSH_EN), (togAp, PUSH_AP),
    ];

    private static SoundControll Sound => SoundControll.GetInstance();

    protected override void OnCreated()
    {
        foreach (var (toggle, option) in Switches) toggle.Changed.Add(isOn => setBtn(option, isOn));

        // Streamed music would hide what the fader does to the game's own.
        sliderBGM.slider.Changed.Add(_ => MusicManager.GetInstance().Paused());
    }

    protected override void OnEnabled()
    {
        setUiSlider();
        setUiBtn();
    }

    protected override void OnFrame() =>
        noticesNote.Value = LanguageManager.Get(Device.ShowsNotices ? "optionPushWhen" : "optionPushNone");

    private static void setBtn(string option, bool isOn)
    {
        Set(option, isOn);
        DataManage.GetInstance().UpdateLocalNotification();
        UiSound.Select();
    }

    private void OpenSoundPanel()
    {
        UiSound.Tap();
        InstantiateController.Open<SoundManager>(PrefabPaths.SETTING_SOUND_PANEL);
    }

    private void onBtnResetClick() =>
        MessageBoxManage.ShowTwoButtonPopup(LanguageManager.Get("shifouyaofanhuichiqishezhi"), ResetSure);

    private void ResetSure()
    {
        // Who hears nothing may have switched all sound off, which only the panel of the voices shows.
        Sound.SaveSoundVolume(SoundVolumeType.SOUND_ON, 1);
        Sound.RestoreAllSounds();
        foreach (var layer in (SoundType[])[SoundType.BGM, SoundType.SE, SoundType.VOICE])
            Sound.ChooseVolume(layer, StartingVolumes.Volume);
        foreach (var (_, option) in Switches) Set(option, true);
        DataManage.GetInstance().UpdateLocalNotification();
        if (!IsGone) OnEnabled();
    }

    private void setUiSlider()
    {
        var music = Math.Max(Sound.ChosenVolume(SoundType.BGM), QuietestMusic);
        sliderBGM.Show(music, (int)Math.Ceiling((decimal)music * 100));
        sliderSE.ShowStored();
        MusicManager.GetInstance().Paused();
    }

    private void setUiBtn()
    {
        foreach (var (toggle, option) in Switches) toggle.SetSilently(IsOn(option));
    }
}

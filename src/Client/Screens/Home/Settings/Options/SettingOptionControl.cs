using static Yorunami.Client.SettingManager;

namespace Yorunami.Client;

public sealed class SettingOptionControl : Component
{
    private const float LowestShownMusic = 0.01f;

    [Wired] public VolumeFader sliderBGM = null!, sliderSE = null!;
    [Wired] public Toggle togEffect = null!, togSns = null!;

    /// <summary>The switches for the notifications of news, and of invitations to live matches.</summary>
    [Wired] public Toggle togNormal = null!, togBattle = null!;

    /// <summary>The switches for the notifications that stamina is full, and that arena tickets are.</summary>
    [Wired] public Toggle togEn = null!, togAp = null!;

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
        sliderBGM.slider.Changed.Add(_ => LetGameMusicBeHeard());
    }

    protected override void OnEnabled() => ShowOptions();

    protected override void OnFrame() =>
        noticesNote.Value = LanguageManager.Get(Device.ShowsNotices ? "optionPushWhen" : "optionPushNone");

    // The slider for music sets the volume of the game's own music, which can't be heard while the radio plays.
    private static void LetGameMusicBeHeard() => MusicManager.GetInstance().Paused();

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
        // The player may have switched off all sounds on the sound panel. This tab doesn't show that switch, but resets it too.
        Sound.SaveSoundVolume(SoundVolumeType.SOUND_ON, 1);
        Sound.RestoreAllSounds();
        Sound.ChooseVolume(SoundType.BGM, StartingVolumes.Volume);
        Sound.ChooseVolume(SoundType.SE, StartingVolumes.Volume);
        Sound.ChooseVolume(SoundType.VOICE, StartingVolumes.Volume);
        foreach (var (_, option) in Switches) Set(option, true);
        DataManage.GetInstance().UpdateLocalNotification();
        if (!IsGone) ShowOptions();
    }

    private void ShowOptions()
    {
        setUiSlider();
        setUiBtn();
    }

    private void setUiSlider()
    {
        // The slider for music never shows 0 %, even if the volume is 0.
        var music = Math.Max(Sound.ChosenVolume(SoundType.BGM), LowestShownMusic);
        var percent = (int)Math.Ceiling((decimal)music * 100);
        sliderBGM.Show(music, percent);
        sliderSE.ShowStored();
        LetGameMusicBeHeard();
    }

    private void setUiBtn()
    {
        foreach (var (toggle, option) in Switches) toggle.SetSilently(IsOn(option));
    }
}

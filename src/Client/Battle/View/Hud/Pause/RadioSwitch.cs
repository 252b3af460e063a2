using static Yorunami.Client.MusicManager;

namespace Yorunami.Client;

/// <summary>Lets the player choose between the arena's own music and the radio, for this fight and the next ones.</summary>
public sealed class RadioSwitch : Component
{
    [Wired] public Toggle toggle = null!;

    private static bool IsChosen => MusicManager.GetInstance().bgSoundMode != (int)MusicStyle.gameBgm;

    public static void TuneInIfChosen()
    {
        if (IsChosen) MusicManager.GetInstance().AutoPlay(MusicStyle.music, autoSaveStyle: false);
    }

    public void Choose(bool wantsRadio)
    {
        UiSound.Tap();

        // The switch turns only when the radio does: the player may still be asked about the network, and refuse.
        toggle.SetSilently(IsChosen);
        if (wantsRadio) MusicManager.GetInstance().CheckUseWifi(() => TurnTo(MusicStyle.music), cancel: null);
        else TurnTo(MusicStyle.gameBgm);
    }

    protected override void OnEnabled() => toggle.SetSilently(IsChosen);

    private void TurnTo(MusicStyle style)
    {
        if (this == null) return;
        MusicManager.GetInstance().bgSoundMode = (int)style;

        // The music screen has a choice of its own, which stays as it is.
        MusicManager.GetInstance().AutoPlay(style, autoSaveStyle: false);
        if (style == MusicStyle.gameBgm) BattleSounds.Play(BattleSounds.ArenaMusic);
        toggle.SetSilently(IsChosen);
    }
}

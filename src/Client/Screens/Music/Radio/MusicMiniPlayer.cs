/*
 * Follows the radio's state rather than keeping its own: the start and both radio events lead to
 * FollowRadio, which reads the status anew, sets the text and slides the plate in or out. Likes
 * take a second path, from a heart button to the server, and the hearts are redrawn from the
 * stored likes whenever these change.
 */
namespace Yorunami.Client;

/// <summary>A small panel for the radio in a battle. While the radio is off, the panel is out of sight.</summary>
public sealed class MusicMiniPlayer : ListeningComponent
{
    private const float SlideSeconds = 0.5f;
    private const float HiddenX = -240;

    [Wired] public Transform plate = null!;
    [Wired] public Button fav_off_btn = null!, fav_on_btn = null!;
    [Wired] public AutoScrollText textField = null!;

    private static MusicManager Radio => MusicManager.GetInstance();

    /// <summary>Shows the radio's current track, and adds it to the play history.</summary>
    public void Play()
    {
        var track = Radio.currentMusicItem;
        var title = track?.trackName.Trim() ?? "Loading...........";
        if (textField.text != title) textField.text = title;
        if (track is null) return;
        ShowLike();
        Cookies.GetInstance().SaveHistoryMusic(track);
    }

    public void Pause() => textField.text = "Pause!";

    public void Next()
    {
        textField.text = "Next Loading!.......";
        Radio.Next();
    }

    public void OnNextBtnEvnt()
    {
        UiSound.Tap();
        Radio.Next();
    }

    /// <summary>
    /// The empty heart is the one seen while the track isn't liked, so a tap on it likes the track.
    /// </summary>
    public void OnFavOffBtnEvent() => SetLike(isLiked: true);

    public void OnFavOnBtnEvent() => SetLike(isLiked: false);

    protected override void OnCreated()
    {
        Listeners.Add(EngineEventType.MUSIC_PLAY_EVENT, _ => FollowRadio());
        Listeners.Add(EngineEventType.MUSIC_PAUSE_EVENT, _ => FollowRadio());
        Listeners.Add(MusicData.LikesChanged, _ => ShowLike());
    }

    protected override void OnStarted() => FollowRadio();

    private void FollowRadio()
    {
        var isOn = !PlayerData.isHideOnlineMusic && Radio.playerStatus == MusicPlayerStatus.Play;
        // A plate already put away stays so; otherwise it would be switched on for another half
        // second of sliding.
        if (!isOn && !plate.Owner.ActiveSelf) return;
        if (isOn) Play();
        else Pause();
        plate.Owner.SetActive(true);
        // An earlier slide must not go on, or its ending could switch off a plate that has just
        // been called back.
        Tween.KillAllOf(plate);
        plate.TweenLocalX(isOn ? 0 : HiddenX, SlideSeconds).Unscaled().OnComplete(() => plate.Owner.SetActive(isOn));
    }

    private void SetLike(bool isLiked)
    {
        if (Radio.currentMusicItem is not { } track) return;
        LikeButton.Send(track, isLiked).Refused(ShowLike);
        // The heart changes before the server answers; a refusal calls ShowLike, which goes back
        // to the stored state.
        ShowHeart(isLiked);
    }

    private void ShowLike()
    {
        // The server's refusal may come when this panel is gone.
        if (this != null && Radio.currentMusicItem is { } track) ShowHeart(DataManage.GetInstance().musicData.isPrised(track));
    }

    private void ShowHeart(bool isLiked)
    {
        fav_on_btn.Owner.SetActive(isLiked);
        fav_off_btn.Owner.SetActive(!isLiked);
    }
}

using System.Globalization;

namespace Yorunami.Client;

public sealed partial class MusicManager
{
    private const float FadePerSecond = 0.5f;
    private const float FadeOutSeconds = 1, QuickFadeOutSeconds = 0.12f;
    private const float MaxFadeInSeconds = 1;
    private const float SecondsToBegin = 15;

    private Routine? nextSongFadeHandel, fadeCor;
    private float _volume = 1;

    public MusicPlayerStatus playerStatus { get; internal set; } = MusicPlayerStatus.Stop;

    /// <summary>The music player, which is controlled like a web page, or null until the radio is first used.</summary>
    public MusicWebView? webViewObject { get; private set; }

    /// <summary>The track that is played or was played last, or null if there was none.</summary>
    public MusicItem? currentMusicItem { get; private set; }

    /// <summary>The length of the current track in seconds, or 0 while the music player is loading it.</summary>
    public float duration { get; private set; }

    /// <summary>Whether the current track is loaded and can be heard.</summary>
    public bool isReady { get; private set; }

    public MusicItem? OnAir => playerStatus == MusicPlayerStatus.Play ? currentMusicItem : null;

    private bool IsSwitchingTracks => nextSongFadeHandel is { IsDone: false };
    private MusicWebView Page => webViewObject ??= MusicWebView.CreateMusicWebView(JsCallBack);

    /// <summary>Continues the current track.</summary>
    public void Play()
    {
        playerStatus = MusicPlayerStatus.Play;
        Page.EvaluateJS(PlayerScript.Play);
        FadeMusic(1);
        Announce();
    }

    /// <summary>Fades the music out and then pauses it.</summary>
    public void Paused()
    {
        var wasPaused = playerStatus == MusicPlayerStatus.Pause;
        if (wasPaused && !IsSwitchingTracks) return;
        playerStatus = MusicPlayerStatus.Pause;

        // A switch to another track has to be stopped, because it would turn the radio on again.
        nextSongFadeHandel?.Stop();
        if (webViewObject != null)
        {
            FadeMusic(0, () => Page.EvaluateJS(PlayerScript.Pause));

            // This stops CheckTimeOut, which would skip the track. The fading is no routine of the music player, and goes on.
            Page.StopRoutines();
        }
        if (!wasPaused) EngineEventManager.Post(EngineEventType.MUSIC_PAUSE_EVENT);
    }

    /// <summary>Fades the radio out if the target is 0, and otherwise in to its full volume.</summary>
    /// <param name="callback">Called when the fading is over. If another fading begins before, it isn't called.</param>
    public void FadeMusic(float targetVolume, Action? callback = null)
    {
        fadeCor?.Stop();
        if (webViewObject != null) fadeCor = SceneConstant.routineHost.StartRoutine(fadeUpdate(targetVolume == 0, callback));
    }

    /// <summary>Fades from the radio to the game's music if the target is 1, and back if it is 0.</summary>
    public void Fade(float targetVolume)
    {
        FadeMusic(1 - targetVolume);
        SoundControll.GetInstance().FadeBGM(targetVolume);
    }

    public float GetVolume() => _volume;

    public void SetVolume(float value)
    {
        if (webViewObject == null) return;
        _volume = value;
        webViewObject.EvaluateJS(PlayerScript.SetVolume(value));
    }

    /// <summary>
    /// Reacts to a message of the music player. A message has a name, and some have an argument after a colon.
    /// </summary>
    public void JsCallBack(ReadOnlySpan<char> message)
    {
        var colon = message.IndexOf(':');
        var argument = message[(colon + 1)..];
        switch (colon < 0 ? message : message[..colon])
        {
            case nameof(TimeProgress): TimeProgress(argument); return; // It comes each second, and isn't logged.
            case nameof(OnCanplay): OnCanplay(); break;
            case nameof(OnError): OnError(); break;
            case nameof(OnEnded): OnEnded(); break;
            case nameof(OnDurationChange): OnDurationChange(); break;
            case "volume": _volume = NumberOf(argument); break;
        }
        EngineLog.Info($"JsCallBack {message}");
    }

    public override void Destroy()
    {
        nextSongFadeHandel?.Stop();
        fadeCor?.Stop();
        if (webViewObject != null) webViewObject.Owner.Destroy();
        base.Destroy();
    }

    private static float NumberOf(ReadOnlySpan<char> text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : 0;

    private void OnCanplay() => isReady = true;

    private void TimeProgress(ReadOnlySpan<char> positionAndDuration) =>
        duration = NumberOf(positionAndDuration[(positionAndDuration.IndexOf(',') + 1)..]);

    private void OnError()
    {
        // A track that couldn't begin isn't skipped here. Either the music player reports the track's end after a while, or
        // CheckTimeOut skips the track.
        if (isReady) OnEnded();
    }

    private void OnEnded()
    {
        isReady = false;

        // A track can also end while it fades out before a pause.
        if (playerStatus != MusicPlayerStatus.Pause) Next();
    }

    // Called when the music player has loaded a track, and so knows its length. Only then the track can be started.
    private void OnDurationChange()
    {
        // Play also fades the track in. NextSong may be doing that already, but both only raise the volume to 1.
        if (playerStatus != MusicPlayerStatus.Pause) Play();
    }

    private IEnumerable<Wait> NextSong(MusicItem next, float fadeOutSeconds)
    {
        if (isReady && next.trackId == currentMusicItem?.trackId)
        {
            // The track just goes on. But it may have been chosen from another playlist, and the screens show which one.
            if (playerStatus != MusicPlayerStatus.Play || _volume < 1) Play();
            else Announce();
            yield break;
        }

        // An earlier fading has to be stopped, because at its end it could pause the new track.
        fadeCor?.Stop();
        if (isReady && _volume > 0) yield return Wait.For(SlideVolume(_volume, 0, fadeOutSeconds));
        SetVolume(0);
        currentMusicItem = next;
        playerStatus = MusicPlayerStatus.Play;
        isReady = false;
        EngineLog.Info($"MUSIC_PLAY:{next.country} {next.previewUrl}");
        Page.EvaluateJS(PlayerScript.SetUrl(next.previewUrl));
        Announce();

        // After a quick fade-out, the next track also fades in quickly.
        yield return Wait.For(SlideVolume(0, 1, Math.Min(MaxFadeInSeconds, 3 * fadeOutSeconds)));
    }

    private IEnumerable<Wait> SlideVolume(float from, float to, float seconds)
    {
        var start = Clock.RealTime;
        while (Clock.RealTime - start < seconds)
        {
            SetVolume(float.Lerp(from, to, (float)(Clock.RealTime - start) / seconds));
            yield return Wait.NextFrame;
        }
        SetVolume(to);
    }

    private IEnumerable<Wait> fadeUpdate(bool isDown, Action? fadeCallback)
    {
        var changePerSecond = isDown ? -FadePerSecond : FadePerSecond;
        var target = isDown ? 0 : 1;
        while (true)
        {
            SetVolume(Math.Clamp(_volume + changePerSecond * Clock.UnscaledDelta, 0, 1));
            if (_volume == target) break;
            yield return Wait.NextFrame;
        }
        fadeCallback?.Invoke();
    }

    // Tells the screens which track is played, and begins to wait for it.
    private void Announce()
    {
        Page.StopRoutines();
        Page.StartRoutine(CheckTimeOut());

        // Only the second event says which track is played, and from which playlist.
        EngineEventManager.Post(EngineEventType.MUSIC_PLAY_EVENT);
        EngineEventManager.Post(EngineEventType.MUSIC_PLAY, new object?[] { currentMusicItem, curPlayGroupEnum });
    }

    private IEnumerable<Wait> CheckTimeOut()
    {
        // While a track is loading, the music player tells a length of 0, so only SecondsToBegin counts. A track that is loaded
        // but doesn't begin is skipped when it would have ended.
        var startTime = Clock.RealTime;
        while (Clock.RealTime <= startTime + Math.Max(SecondsToBegin, duration)) yield return Wait.NextFrame;
        if (!isReady) Next();
    }
}

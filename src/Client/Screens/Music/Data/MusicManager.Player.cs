using System.Globalization;

namespace Yorunami.Client;

// Drives the page that plays the tracks: switches, fades, its messages, and the patience with a track that doesn't come.
public sealed partial class MusicManager
{
    private const float FadePerSecond = 0.5f, DipSeconds = 1, QuickDipSeconds = 0.12f, RiseSeconds = 1, Patience = 15;

    private Routine? nextSongFadeHandel, fadeCor;
    private float _volume = 1;

    public MusicPlayerStatus playerStatus { get; internal set; } = MusicPlayerStatus.Stop;

    /// <summary>None until the radio is first asked to play.</summary>
    public MusicWebView? webViewObject { get; private set; }

    /// <summary>The track that plays or played last.</summary>
    public MusicItem? currentMusicItem { get; private set; }

    /// <summary>In seconds, as the page last reported it.</summary>
    public float duration { get; private set; }

    /// <summary>The page can play the current track.</summary>
    public bool isReady { get; private set; }

    /// <summary>The current track, unless the radio is off.</summary>
    public MusicItem? OnAir => playerStatus == MusicPlayerStatus.Play ? currentMusicItem : null;

    private bool IsSwitching => nextSongFadeHandel is { IsDone: false };
    private MusicWebView Page => webViewObject ??= MusicWebView.CreateMusicWebView(JsCallBack);

    /// <summary>Resumes the current track.</summary>
    public void Play()
    {
        playerStatus = MusicPlayerStatus.Play;
        Page.EvaluateJS(PlayerScript.Play);
        FadeMusic(1);
        Announce();
    }

    /// <summary>Fades out, then pauses. A switch under way is given up: it would put the radio on again.</summary>
    public void Paused()
    {
        var wasPaused = playerStatus == MusicPlayerStatus.Pause;
        if (wasPaused && !IsSwitching) return;
        playerStatus = MusicPlayerStatus.Pause;
        nextSongFadeHandel?.Stop();
        if (webViewObject != null)
        {
            FadeMusic(0, () => Page.EvaluateJS(PlayerScript.Pause));
            Page.StopRoutines();
        }
        if (!wasPaused) EngineEventManager.Post(EngineEventType.MUSIC_PAUSE_EVENT);
    }

    /// <summary>Fades down for a target of 0, else all the way up. An earlier fade's callback is dropped.</summary>
    public void FadeMusic(float targetVolume, Action? callback = null)
    {
        fadeCor?.Stop();
        if (webViewObject != null) fadeCor = SceneConstant.routineHost.StartRoutine(fadeUpdate(targetVolume == 0, callback));
    }

    /// <summary>Fades the game's music towards the target, and the radio the other way.</summary>
    public void Fade(float targetVolume)
    {
        FadeMusic(1 - targetVolume);
        SoundControll.GetInstance().FadeBGM(targetVolume);
    }

    public float GetVolume() => _volume;

    public void SetVolume(float value)
    {
        if (webViewObject != null) webViewObject.EvaluateJS(PlayerScript.SetVolume(_volume = value));
    }

    /// <summary>A message of the page: a name, perhaps with an argument after a colon.</summary>
    public void JsCallBack(ReadOnlySpan<char> message)
    {
        var colon = message.IndexOf(':');
        var argument = message[(colon + 1)..];
        switch (colon < 0 ? message : message[..colon])
        {
            case nameof(TimeProgress): TimeProgress(argument); return;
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

    private void TimeProgress(ReadOnlySpan<char> times) => duration = NumberOf(times[(times.IndexOf(',') + 1)..]);

    // A track that never could play is left to the page, which ends it, or to the time-out.
    private void OnError()
    {
        if (isReady) OnEnded();
    }

    // A track may end while it fades out.
    private void OnEnded()
    {
        isReady = false;
        if (playerStatus != MusicPlayerStatus.Pause) Next();
    }

    private void OnDurationChange()
    {
        if (playerStatus != MusicPlayerStatus.Pause) Play();
    }

    /// <summary>The old track dips if it is heard, and the new one rises. The current one goes on, unless it is over.</summary>
    private IEnumerable<Wait> NextSong(MusicItem next, float dipSeconds)
    {
        if (isReady && next.trackId == currentMusicItem?.trackId)
        {
            if (playerStatus != MusicPlayerStatus.Play || _volume < 1) Play();
            else Announce();
            yield break;
        }

        // A fade-out that is still running would end by pausing the new track.
        fadeCor?.Stop();
        if (isReady && _volume > 0) yield return Wait.For(Slide(_volume, 0, dipSeconds));
        SetVolume(0);
        (currentMusicItem, playerStatus, isReady) = (next, MusicPlayerStatus.Play, false);
        EngineLog.Info($"MUSIC_PLAY:{next.country} {next.previewUrl}");
        Page.EvaluateJS(PlayerScript.SetUrl(next.previewUrl));
        Announce();
        yield return Wait.For(Slide(0, 1, Math.Min(RiseSeconds, 3 * dipSeconds)));
    }

    private IEnumerable<Wait> Slide(float from, float to, float seconds)
    {
        for (var start = Clock.RealTime; Clock.RealTime - start < seconds;)
        {
            SetVolume(float.Lerp(from, to, (float)(Clock.RealTime - start) / seconds));
            yield return Wait.NextFrame;
        }
        SetVolume(to);
    }

    private IEnumerable<Wait> fadeUpdate(bool isDown, Action? fadeCallback)
    {
        while (true)
        {
            SetVolume(Math.Clamp(_volume + (isDown ? -FadePerSecond : FadePerSecond) * Clock.UnscaledDelta, 0, 1));
            if (_volume == (isDown ? 0 : 1)) break;
            yield return Wait.NextFrame;
        }
        fadeCallback?.Invoke();
    }

    private void Announce()
    {
        Page.StopRoutines();
        Page.StartRoutine(CheckTimeOut());
        EngineEventManager.Post(EngineEventType.MUSIC_PLAY_EVENT);
        EngineEventManager.Post(EngineEventType.MUSIC_PLAY, new object?[] { currentMusicItem, curPlayGroupEnum });
    }

    private IEnumerable<Wait> CheckTimeOut()
    {
        var startTime = Clock.RealTime;
        while (Clock.RealTime <= startTime + Math.Max(Patience, duration)) yield return Wait.NextFrame;
        if (!isReady) Next();
    }
}

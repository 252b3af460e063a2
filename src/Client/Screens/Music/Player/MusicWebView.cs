using System.Globalization;

namespace Yorunami.Client;

/// <summary>
/// The radio's page on the desktop. It takes the calls of <see cref="PlayerScript"/>, fetches a track over HTTP, plays it on the
/// engine's audio, and answers with messages from its own frames, never inside a call.
/// </summary>
public sealed class MusicWebView : Component
{
    /// <summary>The pieces are made to loop, so they have no ending of their own.</summary>
    private const float EndingSeconds = 1.5f;

    private const float TakeOverSeconds = 0.1f, GiveBackSeconds = 0.3f;
    private const int FramesForDecoding = 2;

    /// <summary>A bad track counts as one of this length, which outlasts the switch to it.</summary>
    private const float BadTrackSeconds = 1.1f;

    /// <summary>
    /// More in a row are a dead line: they are left to the radio's time-out, or it would race through its list.
    /// </summary>
    private const int MostBadTracks = 3;

    private Action<ReadOnlySpan<char>> send = null!;
    private HttpRequest? download;
    private AudioClip? arrived;
    private float volume = 1;
    private int reportedSecond, framesSinceArrival, badTracksInARow;
    private double? askedAt;

    /// <summary>From "play" until "paused", also between two tracks.</summary>
    private bool isOn;

    /// <summary>The track has begun, and its end has not been told.</summary>
    private bool isUnderway;

    public AudioSource Source { get; private set; } = null!;

    public static MusicWebView CreateMusicWebView(Action<ReadOnlySpan<char>> onMessage)
    {
        var owner = new SceneObject(nameof(MusicWebView));
        owner.Keep();
        var page = owner.Add<MusicWebView>();
        (page.send, page.Source) = (onMessage, owner.Add<AudioSource>());
        return page;
    }

    public void EvaluateJS(string script)
    {
        if (script is PlayerScript.Play or PlayerScript.Pause) Turn(on: script == PlayerScript.Play);
        else if (PlayerScript.VolumeIn(script) is { } level) volume = level;
        else if (PlayerScript.UrlIn(script) is { } address) Load(address);
    }

    protected override void OnFrame()
    {
        if (download is { IsDone: true } done) Receive(done);
        if (download is not null) Report(second: 0);
        else if (Source.Clip == null) PassBadTrack();
        if (!isOn || Source.Clip == null) return;
        if (!isUnderway) Begin();
        else if (Source.IsPlaying) Report((int)Source.Time);
        else End();
    }

    /// <summary>Never two pieces at once: the radio waits until the game's music has made room, and gives it back.</summary>
    protected override void OnLateFrame()
    {
        var sound = SoundControll.GetInstance();
        var secondsLeft = Source.IsPlaying ? Source.Clip!.Length - Source.Time : 0;
        Source.Share = sound.MusicShare > 0 ? 0 : secondsLeft / EndingSeconds;
        Source.Volume = volume * SoundControll.MusicVolume;

        // Last, so that the game's music has a frame to die away in.
        var step = Clock.UnscaledDelta / (isOn ? -TakeOverSeconds : GiveBackSeconds);
        sound.MusicShare = Math.Clamp(sound.MusicShare + step, 0, 1);
    }

    protected override void OnDestroyed() => download?.Abort();

    private static AudioClip? Read(HttpRequest done)
    {
        try
        {
            return done.Error is null ? AudioClip.FromOgg(done.Bytes) : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    private void Turn(bool on)
    {
        Source.Enabled = isOn = on;
        askedAt = on ? Clock.RealTime : null;
    }

    private void Load(string address)
    {
        download?.Abort();
        askedAt = Clock.RealTime;
        (Source.Clip, isUnderway, reportedSecond, framesSinceArrival) = (null, false, -1, 0);
        download = Http.Get(ServiceConfigUtil.PageUrl(address));
    }

    // The opening is decoded beside the next frames, so that none of them waits for it.
    private void Receive(HttpRequest done)
    {
        if (framesSinceArrival++ == 0) (arrived = Read(done))?.Prepare();
        if (framesSinceArrival <= FramesForDecoding) return;
        Source.Clip = arrived?.IsPlayable() == true ? arrived : null;
        (download, arrived, reportedSecond) = (null, null, -1);
        Report(second: 0);
        badTracksInARow = Source.Clip == null ? badTracksInARow + 1 : 0;
        if (Source.Clip == null) EngineLog.Warning($"{done.Url} can't be played: {done.Error ?? "It is no sound."}");
        send(Source.Clip == null ? "OnError" : "OnDurationChange");
    }

    private void PassBadTrack()
    {
        if (badTracksInARow is 0 or > MostBadTracks) return;
        if (askedAt is not { } start || Clock.RealTime < start + BadTrackSeconds) return;
        askedAt = null;
        End();
    }

    private void Begin()
    {
        (isUnderway, Source.Share) = (true, 0);
        Source.Play();
        send("OnCanplay");
    }

    // Unless another track is loaded in answer, this one begins again.
    private void End()
    {
        isUnderway = false;
        send("OnEnded");
    }

    private void Report(int second)
    {
        if (second == reportedSecond) return;
        reportedSecond = second;
        Span<char> message = stackalloc char[48];
        var length = Source.Clip == null ? float.NaN : Source.Clip.Length;
        message.TryWrite(CultureInfo.InvariantCulture, $"TimeProgress:{second},{length}", out var written);
        send(message[..written]);
    }
}

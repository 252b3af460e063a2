using System.Globalization;

namespace Yorunami.Client;

/// <summary>
/// Downloads and plays the radio's tracks. There is no web page here, but the radio uses this player as if it were one: it sends
/// lines of script (<see cref="PlayerScript"/>), and gets messages back. They come only in the player's own frames, and never
/// during a call.
/// </summary>
public sealed class MusicWebView : Component
{
    // The tracks are made to loop, and have no ending themselves.
    private const float FadeOutSeconds = 1.5f;

    private const float GameMusicOutSeconds = 0.1f, GameMusicInSeconds = 0.3f;
    private const int FramesForDecoding = 2;

    // After how many seconds a track that can't be played counts as ended. This must be more than a second, because the radio
    // fades each new track in for up to a second, and ignores the track's end until then.
    private const float BadTrackSeconds = 1.1f;

    // How many tracks in a row may fail and be skipped quickly. If there are more, the connection is probably lost. Then this
    // sends no end any more, and the radio skips each track by itself after a longer time, so that it doesn't race through its
    // playlist.
    private const int MostBadTracks = 3;

    private Action<ReadOnlySpan<char>> send = null!;
    private HttpRequest? download;
    private AudioClip? clipBeingDecoded;
    private float volume = 1;

    // The position in the track that the last message has told, in seconds. It is −1 until a message has told one.
    private int reportedSecond;

    private int framesSinceArrival, badTracksInARow;

    // When the radio last began to wait for a track. Null if the radio is off, or if it has been told since that a bad track has
    // ended.
    private double? waitingSince;

    private bool isRadioOn;

    // Whether the track has begun, and no message has said yet that it has ended.
    private bool isUnderway;

    public AudioSource Source { get; private set; } = null!;

    public static MusicWebView CreateMusicWebView(Action<ReadOnlySpan<char>> onMessage)
    {
        var owner = new SceneObject(nameof(MusicWebView));
        owner.Keep();
        var player = owner.Add<MusicWebView>();
        player.send = onMessage;
        player.Source = owner.Add<AudioSource>();
        return player;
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
        else if (Source.Clip == null) EndBadTrackWhenDue();
        if (!isRadioOn || Source.Clip == null) return;
        if (!isUnderway) Begin();
        else if (Source.IsPlaying) Report((int)Source.Time);
        else End();
    }

    protected override void OnLateFrame()
    {
        // In the last seconds of a track this falls from 1 to 0, so that the track fades out. Before that it is above 1, which
        // the source takes for 1.
        var secondsLeft = Source.IsPlaying ? Source.Clip!.Length - Source.Time : 0;
        var fadeOut = secondsLeft / FadeOutSeconds;

        // The radio and the game's music are never heard at once. So the radio is silent until the game's music has faded out.
        var sound = SoundControll.GetInstance();
        Source.Gain = sound.MusicGain > 0 ? 0 : fadeOut;
        Source.Volume = volume * SoundControll.MusicVolume;

        // This comes last, so that the radio begins only in the frame after the game's music has become silent.
        var step = isRadioOn ? -Clock.UnscaledDelta / GameMusicOutSeconds : Clock.UnscaledDelta / GameMusicInSeconds;
        sound.MusicGain = Math.Clamp(sound.MusicGain + step, 0, 1);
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
        isRadioOn = on;
        Source.Enabled = on;
        waitingSince = on ? Clock.RealTime : null;
    }

    private void Load(string address)
    {
        download?.Abort();
        waitingSince = Clock.RealTime;
        Source.Clip = null;
        isUnderway = false;
        reportedSecond = -1;
        framesSinceArrival = 0;
        download = Http.Get(ServiceConfigUtil.PageUrl(address));
    }

    // Called in each frame after the download has ended, until the track is ready.
    private void Receive(HttpRequest done)
    {
        // The beginning of the track is decoded on another thread, so that no frame has to wait for it.
        if (framesSinceArrival == 0)
        {
            clipBeingDecoded = Read(done);
            clipBeingDecoded?.Prepare();
        }

        framesSinceArrival++;
        if (framesSinceArrival <= FramesForDecoding) return;

        // If the decoder still isn't ready, IsPlayable waits for it.
        var isPlayable = clipBeingDecoded?.IsPlayable() == true;
        Source.Clip = isPlayable ? clipBeingDecoded : null;
        download = null;
        clipBeingDecoded = null;

        // The message is sent once more, now with the track's length.
        reportedSecond = -1;
        Report(second: 0);
        badTracksInARow = isPlayable ? 0 : badTracksInARow + 1;
        if (!isPlayable) EngineLog.Warning($"{done.Url} can't be played: {done.Error ?? "It is no sound."}");
        send(isPlayable ? "OnDurationChange" : "OnError");
    }

    private void EndBadTrackWhenDue()
    {
        if (badTracksInARow is 0 or > MostBadTracks) return;
        if (waitingSince is not { } start || Clock.RealTime < start + BadTrackSeconds) return;
        waitingSince = null;
        End();
    }

    private void Begin()
    {
        isUnderway = true;
        Source.Gain = 0; // The track is silent until OnLateFrame sets its volume.
        Source.Play();
        send("OnCanplay");
    }

    // Tells the radio that the track has ended. Unless the radio then loads another track, this one begins again.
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

/*
 * Plays Ogg clips on the test host and checks length, timing, loops, loudness and silence. Play
 * puts each sound on an object of its own, so that several can overlap, and Host.Step or Host.Run
 * moves time on. SoundRecording keeps what was mixed as left and right samples in turn, so an
 * index is the time in seconds times the sample rate times 2. Several tests compare it with the
 * clip's own decoded samples.
 */
namespace Yorunami.Engine.Tests;

public sealed class AudioTests : HostTest
{
    private readonly byte[] file = Read("coin.ogg");

    [Fact]
    public async Task TheLengthIsKnownWithoutDecodingAndRubbishIsRefused()
    {
        var clip = AudioClip.FromOgg(file);

        // Half the number of samples, for two channels, divided by the rate gives seconds.
        Assert.Equal((await clip.StartReading()()).Length / 2f / SoundRecording.SampleRate, clip.Length, 0.0001);
        Assert.Throws<InvalidDataException>(() => AudioClip.FromOgg(file[..100]));
        Assert.Throws<InvalidDataException>(() => AudioClip.FromOgg([]));
    }

    [Fact]
    public void PlayingEndsByRealTimeAndIsHeldWhileDisabled()
    {
        var source = Play();
        // The clock's scale of 0 must not stop the sound, which runs by real time.
        Clock.Scale = 0;
        Host.Step(source.Clip!.Length - 0.02);
        source.Enabled = false;
        Host.Step(5);
        Assert.False(source.IsPlaying);

        source.Enabled = true;
        // The pause left 0.02 s to play: 0.01 s later it still sounds, and the next 0.02 s pass
        // the end.
        Host.Step(0.01);
        Assert.True(source.IsPlaying);

        Host.Step(0.02);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public async Task ALoopGoesOnFromItsLastSampleToItsFirstUntilItIsLetGo()
    {
        var recording = SoundRecording.Start();
        var source = Play(volume: 0.5f, loop: true);
        // The expected samples are the 16-bit values brought to the range of -1 to 1, at half
        // volume.
        var pass = (await source.Clip!.StartReading()()).Samples.Select(sample => sample * 0.5f / 32768).ToArray();

        Host.Run(source.Clip.Length * 2.5);
        // Let go in the middle of the third pass, the loop still finishes it, so exactly three
        // passes are recorded.
        source.Loop = false;
        Assert.True(source.IsPlaying);
        Host.Step(0.05);
        Assert.InRange(SoundMeter.Level, 0.01f, 0.5f);
        Host.Run(source.Clip.Length);

        Assert.False(source.IsPlaying);
        Assert.Equal(0, SoundMeter.Level);
        Assert.Equal([.. pass, .. pass, .. pass], recording.Samples[..(pass.Length * 3)]);
        Assert.All(recording.Samples[(pass.Length * 3)..], sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void ATrackThatIsDecodedAsItPlaysLoopsWithoutAGap()
    {
        var recording = SoundRecording.Start();
        var source = Play(loop: true, of: Read("login.ogg"));
        var pass = (int)Math.Round((double)source.Clip!.Length * SoundRecording.SampleRate) * 2;

        // The extra 0.1 s makes sure that two whole passes are in the recording.
        Host.Run(source.Clip.Length * 2 + 0.1);

        var samples = recording.Samples;
        Assert.Equal(samples[..pass], samples[pass..(pass * 2)]);

        const int SamplesASecond = SoundRecording.SampleRate * 2;
        // Two silent passes would be equal too, so each full second must also hold an audible
        // sample.
        for (var second = 0; second < pass / SamplesASecond; second++)
            Assert.Contains(samples.Skip(second * SamplesASecond).Take(SamplesASecond), sample => sample > 0.01f);
    }

    [Fact]
    public void ADamagedTrackIsHeardUpToTheDamageOrRefused()
    {
        var track = Read("login.ogg");
        track.AsSpan(track.Length / 2, 5000).Fill(0xA5);
        Assert.True(AudioClip.FromOgg(track).IsPlayable());

        // The same bytes are now damaged near the beginning as well, which leaves too little to
        // play.
        track.AsSpan(1000, 1500).Fill(0xA5);
        Assert.False(AudioClip.FromOgg(track).IsPlayable());
    }

    [Fact]
    public void ManySoundsAtOnceNeverClip()
    {
        var recording = SoundRecording.Start();
        // All twenty start together with the same clip, so their peaks coincide and would add up
        // far beyond 1.
        for (var i = 0; i < 20; i++) Play();

        Host.Run(0.5);

        Assert.InRange(recording.Samples.Max(Math.Abs), 0.85f, 0.891f);
    }

    [Fact]
    public async Task AllElseStepsBackWhileSomebodyIsHeardSpeaking()
    {
        var recording = SoundRecording.Start();
        var beneath = Play(loop: true);
        var pass = (await beneath.Clip!.StartReading()()).Samples.Select(sample => sample / 32768f).ToArray();
        // A source at volume 0 isn't heard, so its share must not lower the others.
        Play(volume: 0, shareOfOthers: 0.25f);
        Host.Run(0.1);
        Assert.Equal(1, ShareAt(0.05), 0.001);

        var speech = Play(shareOfOthers: 0.25f);
        Host.Run(speech.Clip!.Length + 1.2);

        // Speech began at 0.1 s, so this looks 0.15 s into it. The next check looks one second
        // after its end.
        Assert.Equal(0.25, ShareAt(0.25), 0.001);
        Assert.Equal(1, ShareAt(speech.Clip.Length + 1.1), 0.001);

        // Compares the loudest sample within 50 ms, since a quiet one says little.
        double ShareAt(double second)
        {
            // Doubling after the cast keeps the index even, so that it begins with a left sample.
            var from = (int)(second * SoundRecording.SampleRate) * 2;
            var loudest = Enumerable.Range(from, 4410).MaxBy(i => Math.Abs(pass[i % pass.Length]));
            // Without the speech only the loop beneath is left, and dividing by its undamped
            // sample gives its share.
            return (recording.Samples[loudest] - recording.Speech[loudest]) / pass[loudest % pass.Length];
        }
    }

    [Theory]
    [InlineData("destroyed")]
    [InlineData("hidden")]
    [InlineData("released")]
    public void ASourceFallsSilentWithItsObjectOrItsClip(string fate)
    {
        var recording = SoundRecording.Start();
        var source = Play(loop: true);
        Host.Run(0.1);

        if (fate == "destroyed") source.Owner.Destroy();
        else if (fate == "hidden") source.Owner.SetActive(false);
        else source.Clip!.Release();
        Host.Run(0.5);

        Assert.False(source.IsPlaying);
        // The last sample that isn't 0 tells when the sound ended: not before the change at 0.1 s,
        // and at most 0.03 s after it.
        Assert.InRange(
            Array.FindLastIndex(recording.Samples, sample => sample != 0) / 2f / SoundRecording.SampleRate, 0.1f, 0.13f);
    }

    private static byte[] Read(string name) => File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Audio", name));

    private AudioSource Play(float volume = 1, bool loop = false, byte[]? of = null, float shareOfOthers = 1)
    {
        var source = new SceneObject("sound").Add<AudioSource>();
        source.Clip = AudioClip.FromOgg(of ?? file);
        source.Volume = volume;
        source.Loop = loop;
        source.ShareOfOthers = shareOfOthers;
        source.Play();
        return source;
    }
}

namespace Yorunami.Engine;

/// <summary>
/// Sends a host's sounds to the sound device or into a recording. If there is neither, no sounds are computed.
/// </summary>
internal sealed class SoundOutput : HostService
{
    private readonly Mixer mixer = new();
    private SoundDevice? device;
    private long recordedSamplesPerChannel;
    private double recordingSince;

    // The recording goes on at the beginning of a frame. Sounds that the frame starts don't belong to the time before it.
    public SoundOutput() => RunIn(FramePhase.Input, RecordByTheClock);

    public float Level => mixer.Level;

    public void OpenDevice() => device = SoundDevice.Open(mixer);

    public Voice? Start(AudioClip clip, float volume, bool loop, bool paused, float shareOfOthers)
    {
        if (device is null && mixer.Recording is null) return null;
        var voice = new Voice(clip) { Volume = volume, Loop = loop, IsPaused = paused, ShareOfOthers = shareOfOthers };
        mixer.Add(voice);
        return voice;
    }

    public SoundRecording Record()
    {
        recordingSince = Clock.RealTime;
        recordedSamplesPerChannel = 0;
        var recording = new SoundRecording();
        mixer.Recording = recording;
        return recording;
    }

    public override void Dispose()
    {
        device?.Dispose();
        base.Dispose();
    }

    // With a sound device, the mixer records all samples that the device asks for.
    private void RecordByTheClock()
    {
        if (device is not null || mixer.Recording is null) return;
        var due = (long)Math.Round((Clock.RealTime - recordingSince) * Mixer.SampleRate);

        // Only the mixer's recording is needed, not the buffer.
        var buffer = new float[(due - recordedSamplesPerChannel) * Mixer.Channels];
        mixer.Render(buffer, waitsForDecoding: true);
        recordedSamplesPerChannel = due;
    }
}

namespace Yorunami.Engine;

/// <summary>Where a host's sounds go: to the device, into a recording, or, with neither, nowhere and at no cost.</summary>
internal sealed class SoundOutput : HostService
{
    private readonly Mixer mixer = new();
    private SoundDevice? device;
    private long framesRecorded;
    private double recordingSince;

    public SoundOutput() => RunIn(FramePhase.Input, RecordByTheClock);

    public float Level => mixer.Level;

    public void OpenDevice() => device = SoundDevice.Open(mixer);

    public Voice? Start(AudioClip clip, float volume, bool loop, bool held, float shareOfOthers)
    {
        if (device is null && mixer.Recording is null) return null;
        var voice = new Voice(clip) { Volume = volume, Loop = loop, IsHeld = held, ShareOfOthers = shareOfOthers };
        mixer.Add(voice);
        return voice;
    }

    public SoundRecording Record()
    {
        (recordingSince, framesRecorded) = (Clock.RealTime, 0);
        return mixer.Recording = new SoundRecording();
    }

    public override void Dispose()
    {
        device?.Dispose();
        base.Dispose();
    }

    /// <summary>Without a device to ask for samples, the time of the last frame does.</summary>
    private void RecordByTheClock()
    {
        if (device is not null || mixer.Recording is null) return;
        var due = (long)Math.Round((Clock.RealTime - recordingSince) * Mixer.SampleRate);
        mixer.Render(new float[(due - framesRecorded) * Mixer.Channels], waits: true);
        framesRecorded = due;
    }
}

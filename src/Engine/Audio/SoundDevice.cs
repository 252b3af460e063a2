using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>
/// The sound card. It asks the mixer for samples on its own thread, so a slow frame doesn't interrupt the music.
/// </summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    private const int BitsPerSample = 8 * sizeof(float);

    // Static, because the library calls a static method, and gives it nothing by which it could find this object.
    private static Mixer? source;

    private readonly AudioStream stream = Raylib.LoadAudioStream(Mixer.SampleRate, BitsPerSample, Mixer.Channels);

    private SoundDevice()
    {
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    public static SoundDevice? Open(Mixer mixer)
    {
        source = mixer;
        HushAlsa();
        Raylib.InitAudioDevice();
        if (Raylib.IsAudioDeviceReady()) return new SoundDevice();
        EngineLog.Warning("No sound device; the game stays silent");
        return null;
    }

    public void Dispose()
    {
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        source = null;
    }

    // Keeps ALSA from printing pages of errors on a Linux without a sound card. The game writes one line instead.
    private static void HushAlsa()
    {
        if (!NativeLibrary.TryLoad("libasound.so.2", out var alsa)) return;
        if (!NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var address)) return;

        delegate* unmanaged[Cdecl]<void> handler = &Ignore;
        var setHandler = (delegate* unmanaged[Cdecl]<nint, int>)address;
        setHandler((nint)handler);
    }

    // ALSA hands over the error and its place. With this calling convention, a function needn't take what it doesn't use.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint samplesPerChannel) =>
        source?.Render(new Span<float>(buffer, (int)samplesPerChannel * Mixer.Channels));
}

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>
/// The sound card. It asks the mixer for samples on a thread of its own, so a slow frame never breaks the music.
/// </summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    // The library's callback carries no context.
    private static Mixer? source;

    private readonly AudioStream stream = Raylib.LoadAudioStream(Mixer.SampleRate, 32, Mixer.Channels);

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

    /// <summary>On a Linux without a sound card it would print pages of complaints, where our one line says it all.</summary>
    private static void HushAlsa()
    {
        if (!NativeLibrary.TryLoad("libasound.so.2", out var alsa)) return;
        if (!NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var setHandler)) return;
        ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames) => source?.Render(new Span<float>(buffer, (int)frames * Mixer.Channels));
}

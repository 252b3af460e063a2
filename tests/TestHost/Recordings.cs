namespace Yorunami.TestHost;

public static class Recordings
{
    /// <summary>The samples so far. When pictures are asked for, they are also left beside those, to listen to.</summary>
    public static float[] KeptAs(this SoundRecording recording, string name)
    {
        if (Environment.GetEnvironmentVariable("YORUNAMI_SHOTS") == "1")
            recording.SaveWav(Path.Combine(Directory.CreateDirectory(Folders.Shots).FullName, $"sound-{name}.wav"));
        return recording.Samples;
    }
}

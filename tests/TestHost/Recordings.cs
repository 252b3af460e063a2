namespace Yorunami.TestHost;

public static class Recordings
{
    /// <summary>
    /// The samples that were recorded so far. In a run that saves pictures, they are also saved beside those, to listen to.
    /// </summary>
    public static float[] KeptAs(this SoundRecording recording, string name)
    {
        if (Environment.GetEnvironmentVariable("YORUNAMI_SHOTS") == "1")
        {
            Directory.CreateDirectory(Folders.Shots);
            recording.SaveWav(Path.Combine(Folders.Shots, $"sound-{name}.wav"));
        }

        return recording.Samples;
    }
}

namespace Yorunami.Engine.Tests;

/// <summary>A test with a headless host of its own and a diary of what happened.</summary>
public abstract class HostTest : IDisposable
{
    protected HeadlessHost Host { get; } = new();
    protected List<string> Diary { get; } = [];

    public void Dispose()
    {
        Host.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Compares the diary with the entries, and empties it.</summary>
    protected void Saw(params string[] entries)
    {
        Assert.Equal(entries, Diary);
        Diary.Clear();
    }

    protected Action Note(string entry) => () => Diary.Add(entry);
}

namespace Yorunami.Engine.Tests;

/// <summary>The base of tests with a host of their own, which has no window, and a diary of what has happened.</summary>
public abstract class HostTest : IDisposable
{
    protected HeadlessHost Host { get; } = new();
    protected List<string> Diary { get; } = [];

    public void Dispose()
    {
        Host.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Checks that the diary has exactly these entries, and empties it.</summary>
    protected void Saw(params string[] entries)
    {
        Assert.Equal(entries, Diary);
        Diary.Clear();
    }

    /// <summary>Returns an action that adds this entry to the diary.</summary>
    protected Action Note(string entry) => () => Diary.Add(entry);
}

using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>What <see cref="TappingHands"/> have done and read, over all runs of the program.</summary>
internal sealed class Chronicle(TestServer server)
{
    /// <summary>A line with its time for each wish, fight, outing, guide and notice.</summary>
    public List<string> Lines { get; } = [];

    public List<Wish> Fulfilled { get; } = [];

    public HashSet<string> ScenesRead { get; } = [];

    public HashSet<string> PagesRead { get; } = [];

    public void Note(string line) =>
        Lines.Add($"{GameCalendar.Local(server.Now.ToUnixTimeMilliseconds()):ddd dd HH:mm:ss} {line}");
}

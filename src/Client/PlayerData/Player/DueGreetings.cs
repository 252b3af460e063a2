using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>What has yet to greet the player at home. The server tells it, and keeps telling it until it was seen.</summary>
public sealed class DueGreetings
{
    private readonly Dictionary<string, long> begun = [];
    private Dictionary<string, long> due = [];

    public void Decode(JsonObject since) => due = since.ToDictionary(each => each.Key, each => each.Value.AsLong());

    /// <summary>Server milliseconds; 0 when it isn't due.</summary>
    public long Since(string greeting) => due.GetValueOrDefault(greeting);

    /// <summary>Whether it is due and this run has not begun to show it.</summary>
    public bool Awaits(string greeting) => Since(greeting) > BegunSince(greeting);

    public void Begin(string greeting) => begun[greeting] = Since(greeting);

    /// <summary>Since when the one had been due that was shown last; 0 for none.</summary>
    public long BegunSince(string greeting) => begun.GetValueOrDefault(greeting);
}

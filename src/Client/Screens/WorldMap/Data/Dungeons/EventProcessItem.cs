/*
 * Holds one event quest's numbers, which Decode reads from the JSON keys of the same names; before
 * that call all three are 0.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>How often an event's quest has been cleared.</summary>
public sealed class EventProcessItem
{
    public int mDungeonEventQuestId { get; set; }
    public int clearTimes { get; set; }
    public int mDungeonId { get; set; }

    public void Decode(JsonObject data)
    {
        mDungeonEventQuestId = data.Int("mDungeonEventQuestId");
        clearTimes = data.Int("clearTimes");
        mDungeonId = data.Int("mDungeonId");
    }
}

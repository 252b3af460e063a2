using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The furthest quest that the player has cleared in a dungeon.</summary>
public class NormalProcessItem
{
    public int mDungeonId { get; set; }
    public int mDungeonQuestId { get; set; }

    public void Decode(JsonObject data)
    {
        mDungeonId = data.Int("mDungeonId");
        mDungeonQuestId = data.Int("mDungeonQuestId");
    }
}

/*
 * Holds the outcome of an arena fight as the server's reply tells it, which ReadData copies in
 * field by field. ArenaManager keeps it for the screens, and its Result gives an empty one while
 * there is none.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed class ArenaBattleResultData
{
    public List<RewardData>? rewards { get; private set; }

    public MainUnitDot? unitDot { get; private set; }

    public int gainArenaExp { get; private set; }

    public int currentExp { get; private set; }

    public int nextNeedExp { get; private set; }

    public int arenaClass { get; private set; }

    public bool isLevelUp { get; private set; }

    /// <summary>Whether the fight has set a new record. The server's reply doesn't tell this, so it stays false.</summary>
    public bool maxPtIsChange { get; set; }

    public void ReadData(JsonObject data)
    {
        rewards = data.Has("reward") ? [.. data.Objects("reward").Select(RewardData.Read)] : null;
        // Reading the unit also updates the player's own unit in DataManage.
        unitDot = data.Object("mainUnitDto") is { } main ? MainUnitDot.Read(main) : null;
        gainArenaExp = data.Int("gainArenaExp", 0);
        currentExp = data.Int("currentExp", 0);
        nextNeedExp = data.Int("nextNeedExp", 0);
        arenaClass = data.Int("arenaClass", 0);
        // Without the key this is false, and so it is for "0" or "False"; "1" or "true" gives
        // true.
        isLevelUp = data.Text("upgrade", "0").ToLowerInvariant() is not ("0" or "false");
    }
}

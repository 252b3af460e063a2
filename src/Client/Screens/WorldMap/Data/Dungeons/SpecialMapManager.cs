namespace Yorunami.Client;

/// <summary>Keeps the last reply about the special map, and what the player looked at there.</summary>
public sealed class SpecialMapManager : AbsSingleBase<SpecialMapManager>
{
    public SpecialMapDungeonsData? specialMapData { get; set; }

    /// <summary>The id of the dungeon that the player chose last. The list opens with it, if it is still there.</summary>
    public int LastDungeonId { get; set; }
}

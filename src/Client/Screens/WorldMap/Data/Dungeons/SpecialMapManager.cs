namespace Yorunami.Client;

/// <summary>Keeps the last reply about the special map, and what the player looked at there.</summary>
public sealed class SpecialMapManager : AbsSingleBase<SpecialMapManager>
{
    public SpecialMapDungeonsData? specialMapData { get; set; }

    /// <summary>The dungeon that its list opens with, if it is still there.</summary>
    public int LastDungeonId { get; set; }
}

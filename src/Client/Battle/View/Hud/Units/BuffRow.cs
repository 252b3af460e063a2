namespace Yorunami.Client;

/// <summary>A unit's buffs. More than there are tiles take turns.</summary>
public sealed class BuffRow : Component
{
    private const float SecondsPerPage = 1.5f;

    [Wired] public List<BuffTile> tiles = [];

    public BattleHero? Unit { get; set; }

    protected override void OnLateFrame()
    {
        var count = Unit == null ? 0 : Unit.ShownBuffs.Count;
        var pages = Math.Max(1, (count + tiles.Count - 1) / tiles.Count);
        var first = (int)(Clock.UnscaledTime / SecondsPerPage) % pages * tiles.Count;
        for (var i = 0; i < tiles.Count; i++) tiles[i].Show(first + i < count ? Unit!.ShownBuffs[first + i] : null);
    }
}

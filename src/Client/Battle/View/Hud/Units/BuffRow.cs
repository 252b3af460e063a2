namespace Yorunami.Client;

/// <summary>A unit's buffs. More than there are tiles take turns.</summary>
public sealed class BuffRow : Component
{
    private const float SecondsPerPage = 1.5f;

    [Wired] public List<BuffTile> tiles = [];

    /// <summary>Off over a hero's head, where what lasts for the whole battle would only cover the faces behind.</summary>
    public bool showsEndless = true;

    private readonly List<ShownBuff> listed = [];

    public BattleHero? Unit { get; set; }

    public bool IsEmpty => listed.Count == 0;

    protected override void OnLateFrame()
    {
        listed.Clear();
        for (var i = 0; Unit != null && i < Unit.ShownBuffs.Count; i++)
        {
            if (showsEndless || !Unit.IsFriend || Unit.ShownBuffs[i].Remaining is not null) listed.Add(Unit.ShownBuffs[i]);
        }

        var pages = Math.Max(1, (listed.Count + tiles.Count - 1) / tiles.Count);
        var first = (int)(Clock.UnscaledTime / SecondsPerPage) % pages * tiles.Count;
        for (var i = 0; i < tiles.Count; i++) tiles[i].Show(first + i < listed.Count ? listed[first + i] : null);
    }
}

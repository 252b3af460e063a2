namespace Yorunami.Client;

/// <summary>Shows the icons of a unit's buffs. If there are more buffs than tiles, they are shown page after page.</summary>
public sealed class BuffRow : Component
{
    private const float SecondsPerPage = 1.5f;

    [Wired] public List<BuffTile> tiles = [];

    /// <summary>
    /// Whether a friend's endless buffs are shown too. Over the units' heads they aren't: they would cover the faces behind for
    /// the whole battle.
    /// </summary>
    public bool showsEndless = true;

    private readonly List<ShownBuff> listed = [];

    public BattleHero? Unit { get; set; }

    public bool IsEmpty => listed.Count == 0;

    protected override void OnLateFrame()
    {
        listed.Clear();
        if (Unit != null) List(Unit);

        var pages = Math.Max(1, (listed.Count + tiles.Count - 1) / tiles.Count);
        var page = (int)(Clock.UnscaledTime / SecondsPerPage) % pages;
        var first = page * tiles.Count;
        for (var i = 0; i < tiles.Count; i++) tiles[i].Show(first + i < listed.Count ? listed[first + i] : null);
    }

    private void List(BattleHero unit)
    {
        var hidesEndless = !showsEndless && unit.IsFriend;
        for (var i = 0; i < unit.ShownBuffs.Count; i++)
        {
            var buff = unit.ShownBuffs[i];
            var isEndless = buff.Remaining is null;
            if (!hidesEndless || !isEndless) listed.Add(buff);
        }
    }
}

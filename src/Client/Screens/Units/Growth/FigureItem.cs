namespace Yorunami.Client;

/// <summary>An icon that shows a unit's whole figure. It can be tapped and held like any other icon.</summary>
public sealed class FigureItem : UnitItem
{
    [Wired] public FigureStand stand = null!;

    /// <summary>
    /// The place for the figures of creatures, or null if they stand where the other figures do. It is needed where those are
    /// cut off at the chest, which creatures don't have.
    /// </summary>
    public FigureStand? creatureStand;

    /// <summary>The animation that starts again whenever another unit comes, or null.</summary>
    public Animator? entrance;

    private int shownId = -1;

    public FigureStand Stand => data is { IsOnlyMaterial: true } ? creatureStand ?? stand : stand;

    protected override void OnLateFrame()
    {
        var figure = data?.structureData;
        var isOnStand = Stand == stand;
        stand.Show(isOnStand ? figure : null);
        creatureStand?.Show(isOnStand ? null : figure);
        if (shownId != unitId && data is not null) entrance?.Restart();
        shownId = unitId;
    }
}

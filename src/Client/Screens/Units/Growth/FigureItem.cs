namespace Yorunami.Client;

/// <summary>A unit's icon in the shape of its whole figure: it is tapped and held like any other.</summary>
public sealed class FigureItem : UnitItem
{
    [Wired] public FigureStand stand = null!;

    /// <summary>If there is one, creatures stand here: they have no chest to be cut at.</summary>
    public FigureStand? creatureStand;

    /// <summary>Restarted whenever another unit comes.</summary>
    public Animator? entrance;

    private int shownId = -1;

    public FigureStand Stand => data is { IsOnlyMaterial: true } ? creatureStand ?? stand : stand;

    protected override void OnLateFrame()
    {
        stand.Show(Stand == stand ? data?.structureData : null);
        creatureStand?.Show(Stand == stand ? null : data?.structureData);
        if (shownId != unitId && data is not null) entrance?.Restart();
        shownId = unitId;
    }
}

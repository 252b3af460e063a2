namespace Yorunami.Client;

/// <summary>An icon that shows a unit's whole figure. It can be tapped and held like any other icon.</summary>
public sealed class FigureItem : UnitItem
{
    [Wired] public FigureStand stand = null!;

    /// <summary>
    /// The stand for creatures, or null if they use the same stand as other units. Where other units are cut off at the chest,
    /// creatures need a stand of their own, because they have no chest.
    /// </summary>
    public FigureStand? creatureStand;

    public Animator? entrance;

    private int shownId = -1;

    public FigureStand UsedStand => data is { IsOnlyMaterial: true } ? creatureStand ?? stand : stand;

    protected override void OnLateFrame()
    {
        var figure = data?.structureData;
        var isOnStand = UsedStand == stand;
        stand.Show(isOnStand ? figure : null);
        creatureStand?.Show(isOnStand ? null : figure);
        if (shownId != unitId && data is not null) entrance?.Restart();
        shownId = unitId;
    }
}

namespace Yorunami.Client;

/// <summary>
/// The part of the HUD with all units' plates. Where two plates would overlap, that of the unit further back is moved up.
/// </summary>
public sealed class UnitPlates : Component
{
    [Wired] public Template plateTemplate = null!;

    /// <summary>The parts of the HUD that lie over the plates. A target mark under them couldn't be read.</summary>
    [Wired] public List<Transform> covers = [];

    // The plates, that of the unit nearest to the viewer first.
    private readonly List<UnitPlate> plates = [];

    private readonly FreeRoom room = new();

    // This runs after the stage has moved its camera and figures.
    protected override int Order => 1;

    public void Add(BattleHero unit)
    {
        var plate = plateTemplate.Copy(Owner).Get<UnitPlate>()!;
        plate.Attach(unit);
        RemovePlatesOfGoneUnits();
        var lastBefore = plates.FindLastIndex(other => other.Unit.Figure.TopAtRest.Z <= unit.Figure.TopAtRest.Z);
        plates.Insert(lastBefore + 1, plate);
    }

    protected override void OnLateFrame()
    {
        RemovePlatesOfGoneUnits();
        room.Clear();
        foreach (var plate in plates) plate.Follow(room, covers);
    }

    private void RemovePlatesOfGoneUnits()
    {
        for (var i = plates.Count - 1; i >= 0; i--)
        {
            if (plates[i].Unit != null) continue;
            plates[i].Owner.Destroy();
            plates.RemoveAt(i);
        }
    }
}

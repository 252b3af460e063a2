namespace Yorunami.Client;

/// <summary>The layer of the units' plates. Where two would overlap at rest, that of the unit further back goes up.</summary>
public sealed class UnitPlates : Component
{
    [Wired] public Template plateTemplate = null!;

    /// <summary>What lies over the plates, where no target's mark can be read.</summary>
    [Wired] public List<Transform> covers = [];

    /// <summary>The nearest unit's first.</summary>
    private readonly List<UnitPlate> plates = [];

    private readonly FreeRoom room = new();

    // After the stage has moved its camera and figures.
    protected override int Order => 1;

    public void Add(BattleHero unit)
    {
        var plate = plateTemplate.Copy(Owner).Get<UnitPlate>()!;
        plate.Attach(unit);
        DropThoseGone();
        plates.Insert(plates.FindLastIndex(other => other.Unit.Figure.TopAtRest.Z <= unit.Figure.TopAtRest.Z) + 1, plate);
    }

    protected override void OnLateFrame()
    {
        DropThoseGone();
        room.Clear();
        foreach (var plate in plates) plate.Follow(room, covers);
    }

    private void DropThoseGone()
    {
        for (var i = plates.Count - 1; i >= 0; i--)
        {
            if (plates[i].Unit != null) continue;
            plates[i].Owner.Destroy();
            plates.RemoveAt(i);
        }
    }
}

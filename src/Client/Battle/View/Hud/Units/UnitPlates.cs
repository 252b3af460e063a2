namespace Yorunami.Client;

/// <summary>
/// The part of the HUD with all units' plates. Where two plates would overlap, that of the unit further back is moved up.
/// </summary>
public sealed class UnitPlates : Component
{
    [Wired] public Template plateTemplate = null!;

    /// <summary>The parts of the HUD that lie over the plates. A target mark under them couldn't be read.</summary>
    [Wired] public List<Transform> covers = [];

    private readonly List<UnitPlate> platesFrontToBack = [];
    private readonly FreeRoom room = new();

    // This runs after the stage has moved its camera and figures.
    protected override int Order => 1;

    public void Add(BattleHero unit)
    {
        var plate = plateTemplate.Copy(Owner).Get<UnitPlate>()!;
        plate.Attach(unit);
        RemovePlatesOfGoneUnits();
        var lastBefore = platesFrontToBack.FindLastIndex(other => other.Unit.Figure.TopAtRest.Z <= unit.Figure.TopAtRest.Z);
        platesFrontToBack.Insert(lastBefore + 1, plate);
    }

    protected override void OnLateFrame()
    {
        RemovePlatesOfGoneUnits();
        room.Clear();
        foreach (var plate in platesFrontToBack) plate.Follow(room, covers);
    }

    private void RemovePlatesOfGoneUnits()
    {
        for (var i = platesFrontToBack.Count - 1; i >= 0; i--)
        {
            if (platesFrontToBack[i].Unit != null) continue;
            platesFrontToBack[i].Owner.Destroy();
            platesFrontToBack.RemoveAt(i);
        }
    }
}

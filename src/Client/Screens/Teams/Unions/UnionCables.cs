namespace Yorunami.Client;

/// <summary>
/// Connects the members of a team page with the slots of their union skills. Each cable has the colour of its member's element.
/// </summary>
public sealed class UnionCables : Component
{
    // The height of the strip of floor on which the cables of one slot lie side by side.
    private const float LanesOfASlot = 20;

    // The height over which the plugs in a slot are spread, and the largest distance from one plug to the next.
    private const float PlugSpan = 50, WidestPlugStep = 24;

    // The distance between a member's sockets, of which it has two.
    private const float SocketStep = 40;

    [Wired] public Template cableTemplate = null!;
    [Wired] public UnitTeamItem page = null!;

    /// <summary>The local height at which the first cable lies on the floor.</summary>
    public float floor;

    /// <summary>The local height at which the cables leave the members.</summary>
    public float sockets;

    // The skill that each union slot had when its cables were plugged in. If the slot has another now, it gets new cables.
    private UnionSkillData?[] plugged = [];

    // The cables that lead to each union slot.
    private List<Cable>[] cables = [];

    protected override void OnStarted()
    {
        plugged = new UnionSkillData?[page.skillItemList.Count];
        cables = [.. plugged.Select(_ => new List<Cable>())];
    }

    protected override void OnLateFrame()
    {
        for (var slot = 0; slot < plugged.Length; slot++)
        {
            var skill = page.skillItemList[slot].data;
            if (skill == plugged[slot]) continue;
            plugged[slot] = skill;
            cables[slot].ForEach(cable => cable.PullOut());
            cables[slot].Clear();
            if (skill is not null) PlugIn(slot, skill);
        }
    }

    private void PlugIn(int slot, UnionSkillData skill)
    {
        var members = page.PVEUnitItemList.FindAll(place => skill.GetUnitIds().Contains(place.unitId));
        var jack = page.skillItemList[slot].Transform;
        var plugStep = Math.Min(WidestPlugStep, PlugSpan / members.Count);

        // Slots that are next to each other use different sockets of a member and different parts of the floor.
        var side = slot % 2;
        foreach (var (index, member) in members.Index())
        {
            var from = new Vector2(PlaceOf(member.Transform, 0).X + SocketStep * side, sockets);

            // The cables of one slot share its part of the floor evenly.
            var lane = floor - LanesOfASlot * (side + (float)index / members.Count);

            // The plugs are spread around the middle of the slot.
            var plugHeight = ((members.Count - 1) / 2f - index) * plugStep;
            var to = PlaceOf(jack, jack.Rect.Min.X) + new Vector2(0, plugHeight);

            var cable = cableTemplate.Copy(Owner).Get<Cable>()!;
            cables[slot].Add(cable);
            cable.PlugIn(from, to, lane, member.data!.elementalType.Tones.Main);
        }
    }

    // Where a point on the x axis of another object lies in the coordinates of this one.
    private Vector2 PlaceOf(Transform other, float x) => Transform.ToLocal(other.ToWorld(new Vector3(x, 0, 0))).AsVector2();
}

namespace Yorunami.Client;

/// <summary>
/// Connects the members of a team page with the slots of their union skills. Each cable has the colour of its member's element.
/// </summary>
public sealed class UnionCables : Component
{
    private const float FloorHeightPerSlot = 20, MaxPlugSpread = 50, MaxPlugStep = 24, SocketDistance = 40;

    [Wired] public Template cableTemplate = null!;
    [Wired] public UnitTeamItem page = null!;

    /// <summary>The local height at which the first cable lies on the floor.</summary>
    public float floor;

    /// <summary>The local height at which the cables leave the members.</summary>
    public float sockets;

    private UnionSkillData?[] pluggedSkills = [];
    private List<Cable>[] cablesOfSlots = [];

    protected override void OnStarted()
    {
        pluggedSkills = new UnionSkillData?[page.skillItemList.Count];
        cablesOfSlots = [.. pluggedSkills.Select(_ => new List<Cable>())];
    }

    protected override void OnLateFrame()
    {
        for (var slot = 0; slot < pluggedSkills.Length; slot++)
        {
            var skill = page.skillItemList[slot].data;
            if (skill == pluggedSkills[slot]) continue;
            pluggedSkills[slot] = skill;
            cablesOfSlots[slot].ForEach(cable => cable.PullOut());
            cablesOfSlots[slot].Clear();
            if (skill is not null) PlugIn(slot, skill);
        }
    }

    private void PlugIn(int slot, UnionSkillData skill)
    {
        var members = page.PVEUnitItemList.FindAll(place => skill.GetUnitIds().Contains(place.unitId));
        var jack = page.skillItemList[slot].Transform;
        var plugStep = Math.Min(MaxPlugStep, MaxPlugSpread / members.Count);

        // Slots that are next to each other use different ones of a member's two sockets, and different parts of the floor.
        var side = slot % 2;
        foreach (var (index, member) in members.Index())
        {
            var from = new Vector2(PlaceOf(member.Transform, 0).X + SocketDistance * side, sockets);

            // The cables of one slot share its part of the floor evenly.
            var lane = floor - FloorHeightPerSlot * (side + (float)index / members.Count);
            var heightAboveSlotsMiddle = ((members.Count - 1) / 2f - index) * plugStep;
            var to = PlaceOf(jack, jack.Rect.Min.X) + new Vector2(0, heightAboveSlotsMiddle);

            var cable = cableTemplate.Copy(Owner).Get<Cable>()!;
            cablesOfSlots[slot].Add(cable);
            cable.PlugIn(from, to, lane, member.data!.elementalType.Tones.Main);
        }
    }

    // Where a point on the x axis of another object lies in the coordinates of this one.
    private Vector2 PlaceOf(Transform other, float x) => Transform.ToLocal(other.ToWorld(new Vector3(x, 0, 0))).AsVector2();
}

namespace Yorunami.Client;

/// <summary>
/// Connects the members of a team page with the slots of their union skills. Each cable has the colour of its member's element.
/// </summary>
public sealed class UnionCables : Component
{
    private const float FloorHeightPerSlot = 20, MaxPlugSpread = 50, MaxPlugStep = 24, SocketDistance = 40;

    [Wired] public Template cableTemplate = null!;
    [Wired] public UnitTeamItem page = null!;

    public float floorHeight, socketHeight;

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
        var slotPlace = page.skillItemList[slot].Transform;
        var plugStep = Math.Min(MaxPlugStep, MaxPlugSpread / members.Count);

        // Every other slot uses the members' second sockets and the lower part of the floor.
        var row = slot % 2;
        foreach (var (index, member) in members.Index())
        {
            var from = new Vector2(PlaceHereOf(member.Transform, 0).X + SocketDistance * row, socketHeight);

            // The cables of one slot share its part of the floor evenly.
            var lane = floorHeight - FloorHeightPerSlot * (row + (float)index / members.Count);
            var heightAboveSlotsMiddle = ((members.Count - 1) / 2f - index) * plugStep;
            var to = PlaceHereOf(slotPlace, slotPlace.Rect.Min.X) + new Vector2(0, heightAboveSlotsMiddle);

            var cable = cableTemplate.Copy(Owner).Get<Cable>()!;
            cablesOfSlots[slot].Add(cable);
            cable.PlugIn(from, to, lane, member.data!.elementalType.Tones.Main);
        }
    }

    private Vector2 PlaceHereOf(Transform other, float xInOther) =>
        Transform.ToLocal(other.ToWorld(new Vector3(xInOther, 0, 0))).AsVector2();
}

namespace Yorunami.Client;

/// <summary>Plugs each member of a team page into its union skills, with a cable in the colour of its element.</summary>
public sealed class UnionCables : Component
{
    private const float LanesOfASlot = 20, WidestPlugStep = 24, PlugSpan = 50, SocketStep = 40;

    [Wired] public Template cableTemplate = null!;
    [Wired] public UnitTeamItem page = null!;

    /// <summary>The height of the first lane on the floor, and of the members' sockets; local.</summary>
    public float floor, sockets;

    private UnionSkillData?[] plugged = [];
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
        foreach (var (index, member) in members.Index())
        {
            var from = new Vector2(PlaceOf(member.Transform, 0).X + SocketStep * (slot % 2), sockets);
            var to = PlaceOf(jack, jack.Rect.Min.X) + new Vector2(0, ((members.Count - 1) / 2f - index) * plugStep);
            var lane = floor - LanesOfASlot * (slot % 2 + (float)index / members.Count);
            cables[slot].Add(cableTemplate.Copy(Owner).Get<Cable>()!);
            cables[slot][^1].PlugIn(from, to, lane, member.data!.elementalType.Tones.Main);
        }
    }

    private Vector2 PlaceOf(Transform other, float x) => Transform.ToLocal(other.ToWorld(new Vector3(x, 0, 0))).AsVector2();
}

namespace Yorunami.Client;

/// <summary>The members of a union skill side by side, as they perform it.</summary>
public sealed class UnionPose : Component
{
    [Wired] public List<FigureStand> stands = [];

    /// <summary>From one to the next; less where there are many.</summary>
    public float distance = 200;

    public void Show(IReadOnlyList<UserUnitData?> members)
    {
        var step = Math.Min(distance, Transform.Width / members.Count);
        foreach (var (place, stand) in stands.Index())
        {
            var x = (place - (members.Count - 1) / 2f) * step;
            stand.Transform.LocalPosition = stand.Transform.LocalPosition with { X = x };
            stand.Facing = x < 0 ? 1 : -1;
            stand.Show(members.ElementAtOrDefault(place)?.structureData);
            stand.Keep(FigureStates.Magic);
        }
    }
}

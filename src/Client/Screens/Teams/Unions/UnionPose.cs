namespace Yorunami.Client;

/// <summary>Shows the figures of a union skill's members side by side, as they perform it.</summary>
public sealed class UnionPose : Component
{
    [Wired] public List<FigureStand> stands = [];

    /// <summary>The distance from one figure to the next. It is smaller if there are too many figures for the width.</summary>
    public float distance = 200;

    public void Show(IReadOnlyList<UserUnitData?> members)
    {
        var step = Math.Min(distance, Transform.Width / members.Count);
        foreach (var (place, stand) in stands.Index())
        {
            var x = (place - (members.Count - 1) / 2f) * step;
            stand.Transform.LocalPosition = stand.Transform.LocalPosition with { X = x };

            // All look towards the middle.
            stand.Facing = x < 0 ? 1 : -1;
            stand.Show(members.ElementAtOrDefault(place)?.structureData);
            stand.Keep(FigureStates.Magic);
        }
    }
}

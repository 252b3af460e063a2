/*
 * Turns timed keys into a value and writes it to one property of a scene object. At each pose the
 * animator finds the object by its path and calls Apply, which gets the value from ValueAt.
 * Nothing is remembered between calls, so times may come in any order.
 */
namespace Yorunami.Engine;

/// <summary>
/// Moves one property of one object by its keys. The object's path starts below the animator's object, which itself has the
/// empty path.
/// </summary>
public sealed class ClipTrack(string objectPath, ClipProperty property, IEnumerable<ClipKey> keys)
{
    /// <summary>
    /// ValueAt needs ascending times. The sort is stable, so of keys with equal times the last one
    /// given wins.
    /// </summary>
    private readonly ClipKey[] keys = [.. keys.OrderBy(key => key.Time)];

    public string ObjectPath => objectPath;
    public ClipProperty Property => property;

    internal void Apply(SceneObject target, float time)
    {
        if (keys.Length == 0) return;
        var value = ValueAt(time);
        var number = value.X;
        var transform = target.Transform;
        switch (property)
        {
            case ClipProperty.X: transform.AnchoredPosition = transform.AnchoredPosition with { X = number }; break;
            case ClipProperty.Y: transform.AnchoredPosition = transform.AnchoredPosition with { Y = number }; break;
            case ClipProperty.Z: transform.LocalPosition = transform.LocalPosition with { Z = number }; break;
            case ClipProperty.ScaleX: transform.LocalScale = transform.LocalScale with { X = number }; break;
            case ClipProperty.ScaleY: transform.LocalScale = transform.LocalScale with { Y = number }; break;
            case ClipProperty.Scale: transform.LocalScale = new Vector3(number); break;
            case ClipProperty.Rotation: transform.LocalAngles = transform.LocalAngles with { Z = number }; break;
            case ClipProperty.Width: transform.Width = number; break;
            case ClipProperty.Height: transform.Height = number; break;
            case ClipProperty.Alpha: SetAlpha(target, number); break;
            case ClipProperty.Color: target.Get<Graphic>()?.Color = new Color(value.X, value.Y, value.Z, value.W); break;
            case ClipProperty.Fill: target.Get<Image>()?.Fill = number; break;
            case ClipProperty.Active: target.SetActive(number != 0); break;
        }
    }

    private static void SetAlpha(SceneObject target, float alpha)
    {
        // Later calls find the group added here, so the object gets only one.
        if (target.Get<AlphaGroup>() is { } group) group.Alpha = alpha;
        else if (target.Get<Graphic>() is { } graphic) graphic.Alpha = alpha;
        else target.Add<AlphaGroup>().Alpha = alpha;
    }

    private Vector4 ValueAt(float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        // Before the first key, that key's value already holds.
        if (next == 0) return keys[0].Value;
        var from = keys[next - 1];
        if (next == keys.Length || property == ClipProperty.Active) return from.Value;
        var to = keys[next];
        // The divisor is above 0, since from.Time <= time < to.Time. With linear keys of 10 at 1 s
        // and 20 at 3 s, time 1.5 gives the share 0.25 and the value 12.5.
        return Vector4.Lerp(from.Value, to.Value, to.Ease.At((time - from.Time) / (to.Time - from.Time)));
    }
}

namespace Yorunami.Engine;

/// <summary>
/// Where an object is and, on a canvas, the rectangle that it covers. Only anchors, pivot, anchored position, size delta, angles
/// and scale are stored; all other values follow from them. Objects in the world have no size, so their anchored position is the
/// same as their local position.
/// </summary>
public sealed class Transform : EngineObject
{
    private Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), sizeDelta;
    private Vector3 anchored, angles, scale = Vector3.One;

    private Vector2 size;
    private Vector3 localPosition;
    private Matrix4x4 world;
    private bool stale = true;

    internal Transform(SceneObject owner) => Owner = owner;

    public SceneObject Owner { get; }
    public Transform? Parent => Owner.Parent?.Transform;

    /// <summary>The lower left anchor, as a share of the parent's rectangle from its lower left corner.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }

    /// <summary>The upper right anchor, as a share of the parent's rectangle from its lower left corner.</summary>
    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }

    /// <summary>The point about which the object turns and grows, as a share of its own rectangle.</summary>
    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>How much larger the rectangle is than the span of its anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Change(ref sizeDelta, value); }

    public Vector2 AnchoredPosition { get => anchored.AsVector2(); set => Change(ref anchored, new Vector3(value, anchored.Z)); }
    public Vector3 LocalScale { get => scale; set => Change(ref scale, value); }

    /// <summary>
    /// The turns about each axis in degrees, applied about z, then x, then y. They are read back from 0 to below 360.
    /// </summary>
    public Vector3 LocalAngles
    {
        get => angles;
        set => Change(ref angles, new Vector3(Angles.Wrap(value.X), Angles.Wrap(value.Y), Angles.Wrap(value.Z)));
    }

    /// <summary>The place of the object's pivot, measured from the parent's pivot.</summary>
    public Vector3 LocalPosition
    {
        get => Updated().localPosition;
        set => Change(ref anchored, value - new Vector3(AnchorPoint, 0));
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    public Vector2 Size { get => Updated().size; set => SizeDelta = value - AnchorSpan; }
    public float Width { get => Size.X; set => Size = Size with { X = value }; }
    public float Height { get => Size.Y; set => Size = Size with { Y = value }; }

    /// <summary>The rectangle in the object's own space, whose origin is the pivot.</summary>
    public Rect Rect => Rect.Between(-pivot * Size, (Vector2.One - pivot) * Size);

    /// <summary>The lower left corner, measured from the lower left anchor.</summary>
    public Vector2 OffsetMin { get => AnchoredPosition - sizeDelta * pivot; set => SetOffsets(value, OffsetMax); }

    /// <summary>The upper right corner, measured from the upper right anchor.</summary>
    public Vector2 OffsetMax { get => OffsetMin + sizeDelta; set => SetOffsets(OffsetMin, value); }

    public Matrix4x4 WorldMatrix => Updated().world;

    private Rect ParentRect => Parent?.Rect ?? default;
    private Vector2 AnchorSpan => ParentRect.Size * (anchorMax - anchorMin);
    private Vector2 AnchorPoint => ParentRect.Min + ParentRect.Size * Vector2.Lerp(anchorMin, anchorMax, pivot);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    public Vector3 ToLocal(Vector3 point) =>
        Matrix4x4.Invert(Unflattened(WorldMatrix), out var inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;

    public void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + sizeDelta * pivot;
    }

    public void FillParent()
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SetOffsets(Vector2.Zero, Vector2.Zero);
    }

    public void CopyFrom(Transform other)
    {
        anchorMin = other.anchorMin;
        anchorMax = other.anchorMax;
        pivot = other.pivot;
        sizeDelta = other.sizeDelta;
        anchored = other.anchored;
        angles = other.angles;
        scale = other.scale;
        Invalidate();
    }

    internal void MarkGone() => IsGone = true;

    // A stale transform has only stale children, so the walk can stop there.
    internal void Invalidate()
    {
        if (stale) return;
        stale = true;
        foreach (var child in Owner.Children) child.Transform.Invalidate();
    }

    /// <summary>Puts the object at a place in the world, as far as values relative to its parent can express it.</summary>
    internal void Place(Matrix4x4 wantedWorldMatrix, Vector2 wantedSize)
    {
        Size = wantedSize;
        if (!Matrix4x4.Invert(Unflattened(Parent?.WorldMatrix ?? Matrix4x4.Identity), out var toParent)) return;
        var local = wantedWorldMatrix * toParent;
        LocalPosition = local.Translation;
        if (!Matrix4x4.Decompose(local, out var localScale, out var rotation, out _)) return;
        LocalScale = localScale;
        LocalAngles = Angles.Of(rotation);
    }

    // Flat things are often scaled with z = 0. Their matrix would have no inverse, so it gets a depth of 1.
    private static Matrix4x4 Unflattened(Matrix4x4 matrix) =>
        matrix is { M31: 0, M32: 0, M33: 0 } ? matrix with { M33 = 1 } : matrix;

    private void Change<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        Invalidate();
    }

    private Transform Updated()
    {
        if (!stale) return this;
        size = AnchorSpan + sizeDelta;
        localPosition = anchored + new Vector3(AnchorPoint, 0);
        var local = Matrix4x4.CreateScale(scale);
        if (angles != Vector3.Zero) local *= Angles.ToMatrix(angles);
        local.Translation = localPosition;
        world = Parent is { } parent ? local * parent.WorldMatrix : local;
        stale = false;
        return this;
    }
}

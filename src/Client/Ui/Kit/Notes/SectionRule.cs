namespace Yorunami.Client;

/// <summary>The line of a section: it runs from the end of the heading to what stands at the right.</summary>
public sealed class SectionRule : Component
{
    [Wired] public Transform from = null!, to = null!;

    protected override void OnLateFrame()
    {
        var (left, right) = (from.Width, -to.Width);
        if (Transform.OffsetMin.X == left && Transform.OffsetMax.X == right) return;
        Transform.SetOffsets(Transform.OffsetMin with { X = left }, Transform.OffsetMax with { X = right });
    }
}

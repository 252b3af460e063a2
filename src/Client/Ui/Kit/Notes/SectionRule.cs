namespace Yorunami.Client;

/// <summary>Stretches the line in a section's heading from the end of the title to the text at the right.</summary>
public sealed class SectionRule : Component
{
    [Wired] public Transform from = null!, to = null!;

    protected override void OnLateFrame()
    {
        var left = from.Width;
        var right = -to.Width;
        if (Transform.OffsetMin.X == left && Transform.OffsetMax.X == right) return;

        Transform.SetOffsets(Transform.OffsetMin with { X = left }, Transform.OffsetMax with { X = right });
    }
}

namespace Yorunami.Engine;

/// <summary>
/// Lets neighbours shrink together: of the shown texts below that shrink to fit, those of one size all become as small as the
/// one that must shrink most. A group further down keeps its texts to itself.
/// </summary>
public sealed class ShrinkGroup : LayoutRule
{
    private readonly List<Text> members = [];

    /// <summary>When given, only the texts on and below these objects belong to the group.</summary>
    public List<SceneObject> Only { get; set; } = [];

    public override void Arrange(Axis axis)
    {
        if (axis == Axis.Horizontal) return;
        Dissolve();
        if (Only.Count == 0) Gather(Owner);
        foreach (var part in Only)
            if (part != null && part.IsActive) Gather(part);
        foreach (var text in members)
        {
            foreach (var neighbour in members)
                if (neighbour.FontSize == text.FontSize) text.LargestScale = Math.Min(text.LargestScale, neighbour.ScaleToFit);
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Dissolve();
    }

    private void Dissolve()
    {
        foreach (var text in members) text.LargestScale = 1;
        members.Clear();
    }

    private void Gather(SceneObject part)
    {
        if (part.Get<Text>() is { Enabled: true, Style.ShrinkToFit: true } text) members.Add(text);
        foreach (var child in part.Children)
            if (child.ActiveSelf && child.Get<ShrinkGroup>() is not { Enabled: true }) Gather(child);
    }
}

namespace Yorunami.Engine;

/// <summary>
/// Lets texts shrink together, so that neighbours keep the same size. The group has all visible texts below its object that
/// shrink to fit, unless another group further down has them. Texts with the same font size all become as small as the one that
/// must shrink most.
/// </summary>
public sealed class ShrinkGroup : LayoutRule
{
    private readonly List<Text> members = [];

    public override void Arrange(Axis axis)
    {
        // The vertical layout comes second. Only then is it known how much room each text has.
        if (axis == Axis.Horizontal) return;
        Dissolve();
        Gather(Owner);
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

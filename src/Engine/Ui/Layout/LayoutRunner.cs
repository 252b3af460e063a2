namespace Yorunami.Engine;

/// <summary>Runs all layout rules in every frame, before the drawing.</summary>
internal sealed class LayoutRunner : RunningSet<LayoutRule>
{
    private readonly List<(int Turn, LayoutRule Rule)> ordered = [];

    public LayoutRunner() => RunIn(FramePhase.Layout, Run);

    public void Run()
    {
        ordered.Clear();
        foreach (var rule in Members)
            if (rule.IsRunning) ordered.Add((TurnOf(rule), rule));
        ordered.Sort((a, b) => a.Turn - b.Turn);
        Arrange(Axis.Horizontal);
        Arrange(Axis.Vertical);
    }

    // The depth in the tree comes first. On the same object, its size is set before it places its children.
    private static int TurnOf(LayoutRule rule)
    {
        var turn = rule is LayoutGroup ? 1 : 0;
        for (var above = rule.Owner.Parent; above is not null; above = above.Parent) turn += 2;
        return turn;
    }

    private void Arrange(Axis axis)
    {
        foreach (var (_, rule) in ordered)
        {
            try
            {
                rule.Arrange(axis);
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, rule);
            }
        }
    }
}

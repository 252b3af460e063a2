namespace Yorunami.Engine;

internal sealed class ScrollRunner : RunningSet<ScrollArea>
{
    private readonly LayoutRunner layout = Host.Service<LayoutRunner>();

    public ScrollRunner() => RunIn(FramePhase.Scrolling, Run);

    private void Run()
    {
        if (Members.Count == 0) return;

        // The layout runs first, so that an area reports content that has grown in this frame.
        layout.Run();
        ForEach(area => area.Step(Clock.UnscaledDelta));
    }
}

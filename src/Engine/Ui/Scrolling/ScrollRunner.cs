namespace Yorunami.Engine;

internal sealed class ScrollRunner : RunningSet<ScrollArea>
{
    private readonly LayoutRunner layout = Host.Service<LayoutRunner>();

    public ScrollRunner() => RunIn(FramePhase.Scrolling, Run);

    private void Run()
    {
        if (Members.Count == 0) return;

        // Content that grew in this frame is to be reported in this frame.
        layout.Run();
        ForEach(area => area.Step(Clock.UnscaledDelta));
    }
}

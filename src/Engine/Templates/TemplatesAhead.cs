using System.Diagnostics;

namespace Yorunami.Engine;

/// <summary>Reads templates that will probably be copied soon, in a small part of each frame.</summary>
internal sealed class TemplatesAhead : HostService
{
    private static readonly TimeSpan TimePerFrame = TimeSpan.FromMilliseconds(3);

    private readonly Queue<Template> waiting = [];

    public TemplatesAhead() => RunIn(FramePhase.Housekeeping, Work);

    public void Add(Template template) => waiting.Enqueue(template);

    private void Work()
    {
        var start = Stopwatch.GetTimestamp();
        while (waiting.TryPeek(out var template) && Stopwatch.GetElapsedTime(start) < TimePerFrame)
        {
            var isUnfinished = !template.IsGone && template.Advance();
            if (!isUnfinished) waiting.Dequeue();
        }
    }
}

using System.Diagnostics;

namespace Yorunami.Engine;

/// <summary>Gives a small share of each frame to the templates that will probably be copied soon.</summary>
internal sealed class TemplatesAhead : HostService
{
    private static readonly TimeSpan Share = TimeSpan.FromMilliseconds(3);

    private readonly Queue<Template> waiting = [];

    public TemplatesAhead() => RunIn(FramePhase.Housekeeping, Work);

    public void Add(Template template) => waiting.Enqueue(template);

    private void Work()
    {
        var start = Stopwatch.GetTimestamp();
        while (waiting.TryPeek(out var template) && Stopwatch.GetElapsedTime(start) < Share)
        {
            if (template.IsGone || !template.Advance()) waiting.Dequeue();
        }
    }
}

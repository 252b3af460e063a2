using System.Collections.Concurrent;
using SkiaSharp;
using Svg.Skia;

namespace Yorunami.Pack;

/// <summary>Runs all jobs whose results are not in the cache, and then brings the output folder up to date.</summary>
public sealed class Packer(ContentTree content, PackCache cache, TextWriter report)
{
    // Another version of a library may paint a little differently.
    private static readonly string[] LibraryVersions =
        [$"{typeof(SKBitmap).Module.ModuleVersionId}", $"{typeof(SKSvg).Module.ModuleVersionId}"];

    private readonly ConcurrentQueue<string> faults = [];
    private int jobsRun, jobsDone;

    /// <summary>Called with the percentage of jobs that are done, unless all results are in the cache.</summary>
    public Action<int> Progress { get; init; } = _ => { };

    /// <summary>
    /// Packs everything, and returns whether that went without a fault. After a fault the output stays as it was. The report says
    /// what was done, or what is wrong.
    /// </summary>
    public bool Run(IEnumerable<PackStep> steps, string outputFolder)
    {
        // If the cache was damaged, this is the second run. Its progress begins anew, but the report counts the jobs of both.
        jobsDone = 0;
        var jobs = steps.AsParallel().SelectMany(step => RunNotingFaults(step.GetType().Name, () => Plan(step))).ToList();
        var assets = Partitioner.Create(jobs, loadBalance: true).AsParallel()
            .SelectMany(planned =>
            {
                var results = RunNotingFaults(planned.Job.Name, () => RunUnlessCached(planned.Job, planned.CodeHash));
                NoteDone(jobs.Count);
                return results;
            })
            .ToList();

        List<string> written = [];
        try
        {
            if (faults.IsEmpty)
                written = RunNotingFaults("output", () => new PackOutput(outputFolder, cache, content.Delivery).Write(assets));
        }
        catch (DamagedCacheException)
        {
            // The damaged file is deleted now, so a second run makes it again.
            return Run(steps, outputFolder);
        }

        cache.Sweep();

        foreach (var fault in faults.Distinct().Order()) report.WriteLine(fault);
        if (jobsRun + written.Count > 0) report.WriteLine($"Ran {jobsRun} of {jobs.Count} jobs, wrote {written.Count} files.");
        return faults.IsEmpty;
    }

    private List<(PackJob Job, string CodeHash)> Plan(PackStep step)
    {
        // The folders of the code lie beside that of the content.
        var codeHashes = step.RerunsOnChangesIn.Select(code => content.HashOf("../" + code));
        var codeHash = Fingerprint.Of([.. codeHashes, .. LibraryVersions]);
        return [.. step.Plan(content).Select(job => (job, codeHash))];
    }

    private List<CachedAsset> RunUnlessCached(PackJob job, string codeHash)
    {
        var sources = job.Sources.SelectMany(source => new[] { source, content.HashOf(source) });
        var hash = Fingerprint.Of([codeHash, job.Name, job.OtherInputs, .. sources]);
        if (cache.Find(hash) is { } known) return known;

        Interlocked.Increment(ref jobsRun);
        return cache.Store(hash, job.Make());
    }

    private void NoteDone(int all)
    {
        var done = Interlocked.Increment(ref jobsDone);
        var percent = done * 100 / all;
        var percentBefore = (done - 1) * 100 / all;
        if (jobsRun > 0 && percent > percentBefore) Progress(percent);
    }

    // Faults are worded like the compiler's, so that the build shows them and an editor can jump to the place.
    private List<T> RunNotingFaults<T>(string partName, Func<List<T>> run)
    {
        try
        {
            return run();
        }
        catch (ContentException fault)
        {
            faults.Enqueue($"{content.FullPath(fault.File)}({fault.Line}): error PACK: {fault.Message}");
        }
        catch (Exception error) when (error is not DamagedCacheException)
        {
            var origin = error.StackTrace?.Split('\n').FirstOrDefault(line => line.Contains(nameof(Yorunami)))?.Trim();
            faults.Enqueue($"Pack: error PACK: {partName}: {error.Message} {origin}");
        }
        return [];
    }
}

namespace Yorunami.Pack;

/// <summary>Turns one kind of source into assets.</summary>
public abstract class PackStep
{
    /// <summary>
    /// The files and folders, from "src", whose code shapes the output: a change there repacks the step's jobs.
    /// </summary>
    public abstract string[] Code { get; }

    /// <summary>Runs at every build, so it only names the jobs; the work belongs inside them.</summary>
    public abstract IEnumerable<PackJob> Plan(ContentTree content);
}

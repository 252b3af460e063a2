namespace Yorunami.Pack;

/// <summary>Turns one kind of source into assets.</summary>
public abstract class PackStep
{
    /// <summary>
    /// The files and folders below "src" whose code shapes the output. After a change there, all jobs of the step run again.
    /// </summary>
    public abstract string[] RerunsOnChangesIn { get; }

    /// <summary>Lists the jobs of this step. This is called at every build, so all slow work belongs into the jobs.</summary>
    public abstract IEnumerable<PackJob> Plan(ContentTree content);
}

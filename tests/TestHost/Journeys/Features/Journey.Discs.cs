namespace Yorunami.TestHost;

public sealed partial class Journey
{
    /// <summary>Scrolls the disc pack to the first disc that matches, taps it, and returns it.</summary>
    public DiscData TapDisc(Predicate<DiscData> which)
    {
        WaitForControl("btnMine");
        var icons = WaitFor<DiskPackControl>().Icons;
        var disc = icons.Entries.FirstOrDefault(each => which(each)) ?? throw Failure("No such disc");
        if (icons.RowOf(disc.discId) is null) icons.Reveal(disc.discId);
        Tap(() => icons.RowOf(disc.discId), $"disc {disc.discId}");
        return disc;
    }
}

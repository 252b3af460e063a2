namespace Yorunami.TestHost;

public sealed partial class Journey
{
    /// <summary>Scrolls the pack to the first such disc, and taps it.</summary>
    public DiscData TapDisc(Predicate<DiscData> which)
    {
        WaitForControl("btnMine");
        var icon = WaitFor<DiskPackControl>().listDiskItem.Find(each => which(each.diskData!)) ?? throw Failure("No such disc");
        Tap(icon);
        return icon.diskData!;
    }
}

namespace Yorunami.TestHost;

public sealed partial class Journey
{
    /// <summary>Scrolls the pack to the first such disc, and taps it.</summary>
    public DiscData TapDisc(Predicate<DiscData> which)
    {
        const string Wanted = "wanted disc";
        WaitForControl("btnMine");
        var icon = WaitFor<DiskPackControl>().listDiskItem.Find(each => which(each.diskData!)) ?? throw Failure("No such disc");
        var name = icon.Owner.Name;
        icon.Owner.Name = Wanted;
        ScrollTo(Wanted);
        Tap(Wanted);
        icon.Owner.Name = name;
        return icon.diskData!;
    }
}

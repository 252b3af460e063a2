/*
 * Keeps one row per shown mail or present, as a scene object under ItemCont and as an entry of
 * itemList, and the two must stay in step. Show drops the rows whose entry is gone, then reuses
 * the remaining rows or creates new ones through AddRow. Each row passes its taps on to the list's
 * own Tapped, so a listener subscribes once.
 */
namespace Yorunami.Client;

/// <summary>The list of mails or of presents in the present box.</summary>
public sealed class ItemListCont : Component
{
    [Wired] public ScrollArea sv = null!;

    public Signal<PresentListItem> Tapped { get; } = new();
    public List<PresentListItem> itemList { get; } = [];

    private SceneObject ItemCont => sv.Content!.Owner;

    public void AddItem(MailData data) => AddRow(PrefabPaths.MYPAGEBOX_PRESENT_MAILITEM)?.SetMailData(data);

    public void AddItem(PresentData data) => AddRow(PrefabPaths.MYPAGEBOX_PRESENT_PRESENTITEM)?.SetPresentData(data);

    public void Show(List<MailData> mails) => Show(mails, row => row.mailData, AddItem);

    public void Show(List<PresentData> presents) => Show(presents, row => row.presentData, AddItem);

    /// <summary>Removes a present.</summary>
    public void DelItem(int dataId) => Remove(itemList.Find(row => row.isMe(dataId)));

    /// <summary>Removes a mail.</summary>
    public void DelItem(int dataId, int type) => Remove(itemList.Find(row => row.isMe(dataId, type)));

    public void ClearAll()
    {
        GameUtilTool.ClearChild(ItemCont, isImmediate: true);
        itemList.Clear();
    }

    public List<MailData> GetMailDataList() => [.. itemList.Select(row => row.mailData).OfType<MailData>()];

    public List<PresentData> GetPresentDataList() => [.. itemList.Select(row => row.presentData).OfType<PresentData>()];

    public void ScrollToTop() => sv.ScrollToTop();

    // Entries that are in the list already keep their rows, so that the list stays where it is scrolled to.
    private void Show<T>(List<T> entries, Func<PresentListItem, T?> entryOf, Action<T> add) where T : class
    {
        // Entries are compared by reference, so an equal entry in a new object gets a new row.
        // FindAll returns a separate list, which lets Remove change itemList during the loop.
        var outdated = itemList.FindAll(row => !entries.Exists(entry => entry == entryOf(row)));
        outdated.ForEach(Remove);
        foreach (var entry in entries)
        {
            // Each row goes to the end in turn, so the rows finish in the order of entries: A, B,
            // C shown with B, C, D becomes B, C, D.
            if (itemList.Find(row => entryOf(row) == entry) is { } row) MoveToEnd(row);
            else add(entry);
        }
    }

    private void MoveToEnd(PresentListItem row)
    {
        itemList.Remove(row);
        itemList.Add(row);
        row.Owner.BringToFront();
    }

    private PresentListItem? AddRow(string path)
    {
        var row = ResoucesManage.LoadPrefab<PresentListItem>(path, ItemCont);
        // The callers' ?. then skips the filling, and the entry stays without a row.
        if (row == null) return null;
        row.Tapped.Add(Tapped.Invoke);
        itemList.Add(row);
        return row;
    }

    private void Remove(PresentListItem? row)
    {
        if (row == null) return;
        itemList.Remove(row);
        row.Owner.DestroyNow();
    }
}

namespace Yorunami.Client;

/// <summary>The rows of one tab of the present box.</summary>
public sealed class ItemListCont : Component
{
    [Wired] public ScrollArea sv = null!;

    public Signal<PresentListItem> Tapped { get; } = new();
    public List<PresentListItem> itemList { get; } = [];

    private SceneObject ItemCont => sv.Content!.Owner;

    public void AddItem(MailData data) => AddRow(PrefabPaths.MYPAGEBOX_PRESENT_MAILITEM)?.SetMailData(data);

    public void AddItem(PresentData data) => AddRow(PrefabPaths.MYPAGEBOX_PRESENT_PRESENTITEM)?.SetPresentData(data);

    public void DelItem(int dataId) => Remove(itemList.Find(row => row.isMe(dataId)));

    public void DelItem(int dataId, int type) => Remove(itemList.Find(row => row.isMe(dataId, type)));

    public void ClearAll()
    {
        GameUtilTool.ClearChild(ItemCont, isImmediate: true);
        itemList.Clear();
    }

    public List<MailData> GetMailDataList() => [.. itemList.Select(row => row.mailData).OfType<MailData>()];

    public List<PresentData> GetPresentDataList() => [.. itemList.Select(row => row.presentData).OfType<PresentData>()];

    public void ScrollToTop() => sv.ScrollTo(Axis.Vertical, 1);

    private PresentListItem? AddRow(string path)
    {
        var row = ResoucesManage.LoadPrefab<PresentListItem>(path, ItemCont);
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

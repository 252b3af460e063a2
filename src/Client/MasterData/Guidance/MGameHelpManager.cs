namespace Yorunami.Client;

/// <summary>Groups the help pages into tabs as their table is loaded.</summary>
public sealed class MGameHelpManager : AbsSingleBase<MGameHelpManager>
{
    private readonly Dictionary<int, OrderedDictionary<int, MGameHelp>> gameHelpList = [];
    private List<List<MGameHelp>>? helpDataList;

    /// <summary>The titles of the tabs, in the order in which the table first names them.</summary>
    public List<string> tableNameList { get; } = [];

    public void AddData(MGameHelp page)
    {
        bool isNewTab = gameHelpList.TryAdd(page.tableIndex, []);
        if (isNewTab) tableNameList.Add(page.tableTitle);
        gameHelpList[page.tableIndex].TryAdd(page.id, page);
    }

    public List<List<MGameHelp>> GetGameHelpDataList() =>
        helpDataList ??= [.. gameHelpList.Keys.Order().Select(tab => GetGameHelpDataListOfTable(tab)!)];

    public int SortFunction(int tab, int other) => tab.CompareTo(other);

    /// <summary>If there is no such tab, this returns null, and a message box says so.</summary>
    public List<MGameHelp>? GetGameHelpDataListOfTable(int tab)
    {
        if (gameHelpList.TryGetValue(tab, out var pages)) return [.. pages.Values];
        MessageBoxManage.ShowOneBtnPopup($"没有找到对应的help数据 : tabIndex = {tab}", enterLabel: "");
        return null;
    }
}

namespace Yorunami.Client;

/// <summary>The help tab: for each section of the help table a title, and below it a button for each page.</summary>
public sealed class SettingGameHelpPanel : Component
{
    [Wired] public SceneObject ItemCont = null!;

    /// <summary>The colours of the sections, which are drawn as the lines of a route map.</summary>
    public List<Color> lines = [];

    // Not when it starts: the board would be empty for a frame.
    protected override void OnEnabled()
    {
        if (ItemCont.Children.IsEmpty) InitList();
    }

    private void InitList()
    {
        foreach (var (index, pages) in MGameHelpManager.GetInstance().GetGameHelpDataList().Index())
        {
            var title = ResoucesManage.LoadPrefab<GameHelpTitle>(PrefabPaths.SETTING_HELP_PARTS + "Title", ItemCont)!;
            title.Owner.Name = $"title{index}";
            var line = lines[index % lines.Count];
            title.SetTitle(pages[0].tableTitle, line);
            var buttons = ResoucesManage.LoadPrefab<GridLayout>(PrefabPaths.SETTING_HELP_PARTS + "Pages", ItemCont)!;
            foreach (var (place, page) in pages.Index())
            {
                ResoucesManage.LoadPrefab<GameHelpUrlBtn>(PrefabPaths.SETTING_HELP_PARTS + "Page", buttons.Owner)!
                    .SetData(page, line, endsRow: page == pages[^1] || (place + 1) % buttons.Columns == 0);
            }
        }
    }
}

namespace Yorunami.Client;

/// <summary>The help in the settings. Each section has a title and, below it, a button for each of its pages.</summary>
public sealed class SettingGameHelpPanel : Component
{
    [Wired] public SceneObject ItemCont = null!;

    /// <summary>The colours of the sections, which look like the lines of a route map.</summary>
    public List<Color> lines = [];

    protected override void OnEnabled()
    {
        // OnStarted would be too late: the panel would be empty in its first frame.
        if (ItemCont.Children.IsEmpty) InitList();
    }

    private void InitList()
    {
        foreach (var (index, pages) in MGameHelpManager.GetInstance().GetGameHelpDataList().Index())
        {
            var line = lines[index % lines.Count];
            var title = ResoucesManage.LoadPrefab<GameHelpTitle>(PrefabPaths.SETTING_HELP_PARTS + "Title", ItemCont)!;
            title.Owner.Name = $"title{index}";
            title.SetTitle(pages[0].tableTitle, line);

            var buttons = ResoucesManage.LoadPrefab<GridLayout>(PrefabPaths.SETTING_HELP_PARTS + "Pages", ItemCont)!;
            foreach (var (place, page) in pages.Index())
            {
                var button = ResoucesManage.LoadPrefab<GameHelpUrlBtn>(PrefabPaths.SETTING_HELP_PARTS + "Page", buttons.Owner)!;
                var isLastInRow = (place + 1) % buttons.Columns == 0;
                button.SetData(page, line, endsRow: isLastInRow || page == pages[^1]);
            }
        }
    }
}

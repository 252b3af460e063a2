namespace Yorunami.Client;

/// <summary>The help tab: for each section of the help table a title, and below it a button for each page.</summary>
public sealed class SettingGameHelpPanel : Component
{
    private const string Parts = "Game/Setting/UIPrefab/Help/";

    [Wired] public SceneObject ItemCont = null!;

    /// <summary>The colours of the sections, which are drawn as the lines of a route map.</summary>
    public List<Color> lines = [];

    protected override void OnStarted() => InitList();

    private void InitList()
    {
        foreach (var (index, pages) in MGameHelpManager.GetInstance().GetGameHelpDataList().Index())
        {
            var title = ResoucesManage.LoadPrefab<GameHelpTitle>(Parts + "Title", ItemCont)!;
            title.Owner.Name = $"title{index}";
            title.SetTitle(pages[0].tableTitle, lines[index % lines.Count]);
            var buttons = ResoucesManage.LoadPrefab<GridLayout>(Parts + "Pages", ItemCont)!.Owner;
            foreach (var page in pages)
                ResoucesManage.LoadPrefab<GameHelpUrlBtn>(Parts + "Page", buttons)!.SetData(page, lines[index % lines.Count], page == pages[^1]);
        }
    }
}

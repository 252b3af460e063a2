namespace Yorunami.Client;

/// <summary>
/// The tab on which the player searches for guilds. Each found guild is a flyer on a wall. A player who has no guild, and hasn't
/// applied to one, also sees guilds that the server recommends.
/// </summary>
public sealed class GuildSearchPanel : GuildPanel
{
    private static readonly string[] WaysOfJoining = ["guildRenZengAll", "guildXuYaoRenZeng", "guildBuXuYaoRenZeng"];

    [Wired] public InputField searchKeyInput = null!;

    /// <summary>The names of the chosen style of play and the chosen way of joining.</summary>
    [Wired] public Text styleName = null!, select2Text = null!;

    [Wired] public ScrollArea wall = null!;
    [Wired] public SceneObject refreshBtn = null!, searchHint = null!;
    [Wired] public SceneObject searchResultTitle = null!, searchResultContainer = null!, searchNotTitle = null!;
    [Wired] public SceneObject recommendTitle = null!, recommendContainer = null!, recommendNotTitle = null!;

    private int styleIndex, wayOfJoiningIndex;

    private RowList<(int Place, GuildItemInfo Guild), GuildInfoItem> SearchResults => field ??= FlyersIn(searchResultContainer);
    private RowList<(int Place, GuildItemInfo Guild), GuildInfoItem> Recommended => field ??= FlyersIn(recommendContainer);

    protected override void OnCreated()
    {
        Guilds.recommendGuildList = null;
        Guilds.searchGuildList = null;
        ShowFilters();
        SetMainGridData(haveRecommend: false);
    }

    protected override void OnStarted()
    {
        Listeners.Add(EngineEventType.GUILD_NEW_GUILD, NewGuild);

        // Posted when the details of a guild were fetched. The lists may have this guild.
        Listeners.Add(EngineEventType.GUILD_GET_SEARCH_OR_RECOMMEND_CALLBACK, _ => GetSearchOrRecommendGuildBack());
        if (player.societyId != 0) return;
        this.Ask<GetApplyingGuildApi>(request => request.GetApplyingGuild()).Then(CheckApplyingGuildCallBack);
    }

    private void CheckApplyingGuildCallBack(GetApplyingGuildApi answer)
    {
        if (answer.HasApplied == false) Recommend();
    }

    private void Recommend() =>
        this.Ask<RecommendGuildApi>(request => request.GetRecommendGuild()).Then(GetSearchOrRecommendGuildBack);

    private void GetSearchOrRecommendGuildBack() =>
        SetMainGridData(Guilds.recommendGuildList is not null && player.societyId == 0);

    // Called when the player has joined a guild.
    private void NewGuild(EngineEvent e) => SetMainGridData(haveRecommend: false);

    private void SetMainGridData(bool haveRecommend)
    {
        var hasSearched = Guilds.searchGuildList is not null;
        var found = Guilds.searchGuildList ?? [];
        var recommended = haveRecommend ? Guilds.recommendGuildList ?? [] : [];
        searchHint.SetActive(!hasSearched && !haveRecommend);
        searchResultTitle.SetActive(hasSearched);
        searchNotTitle.SetActive(hasSearched && found.Count == 0);
        refreshBtn.SetActive(haveRecommend);
        recommendTitle.SetActive(haveRecommend);
        recommendNotTitle.SetActive(haveRecommend && recommended.Count == 0);
        searchResultContainer.SetActive(found.Count > 0);
        recommendContainer.SetActive(recommended.Count > 0);
        SearchResults.Show(found.Index());
        Recommended.Show(recommended.Index());
    }

    private static RowList<(int Place, GuildItemInfo Guild), GuildInfoItem> FlyersIn(SceneObject wall) => new(
        wall, GuildInfoItem.Add, entry => entry.Guild.societyId, (flyer, entry) => flyer.Pin(entry.Guild, entry.Place));

    private void RefreshBtnClick()
    {
        UiSound.Tap();
        Recommend();
    }

    private void EnterSystemBtnClick() => ChooseNext(ref styleIndex, Guilds.enterSystemStr.Count);

    private void EnterSelect2Click() => ChooseNext(ref wayOfJoiningIndex, WaysOfJoining.Length);

    private void ChooseNext(ref int filter, int choices)
    {
        filter = (filter + 1) % choices;
        ShowFilters();
        UiSound.Select();
    }

    private void ShowFilters()
    {
        styleName.Value = Guilds.enterSystemStr[styleIndex];
        select2Text.Value = LanguageManager.Get(WaysOfJoining[wayOfJoiningIndex]);
    }

    private void OnChangeValueEvent() => searchKeyInput.DropEmoji();

    private void SearchBtnClick()
    {
        UiSound.Tap();
        wall.StopMovement();
        wall.ScrollToTop();

        // The server counts the styles from 1. For the way of joining, it takes -1 for any, 0 for approval and 1 for at once.
        var style = styleIndex + 1;
        var wayOfJoining = wayOfJoiningIndex - 1;
        this.Ask<SearchGuildApi>(
            request => request.Request(searchKeyInput.Text.Trim(), style, wayOfJoining, isRefresh: false))
            .Then(GetSearchOrRecommendGuildBack);
    }
}

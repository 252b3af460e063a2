namespace Yorunami.Client;

// The four tabs: ranking, own place, rewards and log.
public sealed partial class ArenaStandbyUI
{
    private const int RankingTab = 0, OwnPlaceTab = 1, RewardsTab = 2, LogTab = 3;
    private const int RowsAboveOwn = 3;

    // A page that fits into the window could not be pulled back to the one before it.
    private const float LeastHeightToPull = 616;

    private const float LongestStay = 0.4f;

    // In thousandths of the way from the list's foot to its top.
    private const int Top = 1000, Foot = 0, Pull = 20;

    [Wired] public TabBar tabs = null!;
    [Wired] public ScrollArea rankScrollPanel = null!, rewardScrollPanel = null!, battleLogScrollPanel = null!;
    [Wired] public Template CloneItem = null!, CloneLogItem = null!, CloneRewardItem = null!;
    [Wired] public SceneObject noRanking = null!, noOwnPlace = null!, noLog = null!;
    [Wired] public Text ownPlaceTxt = null!, listNoteTxt = null!;
    [Wired] public ArenaPodium podium = null!;
    [Wired] public ArenaClassLadder ladder = null!;

    // The last day of the week that the lists are about.
    private DateTime shownWeek;

    /// <summary>Another page is asked for as soon as the pulled list has come to rest.</summary>
    public bool isChangePage { get; private set; }

    public RowList<ArenaRankPlayerData, ArenaRankListItem> Ranking => field ??= new(
        rankScrollPanel.Content!.Owner, MakerOf<ArenaRankListItem>(CloneItem), player => player.playerId,
        (row, player) => row.SetRankData(player));

    private RowList<MArenaAccumulationReward, ArenaRewardListItem> Rewards => field ??= new(
        rewardScrollPanel.Content!.Owner, MakerOf<ArenaRewardListItem>(CloneRewardItem), tier => tier.id,
        (row, tier) => row.SetData(tier));

    private RowList<(int Place, ArenaBattleLogData Fight), ArenaBattleLogListItem> Fights => field ??= new(
        battleLogScrollPanel.Content!.Owner, MakerOf<ArenaBattleLogListItem>(CloneLogItem), entry => entry.Place,
        (row, entry) => row.SetData(entry.Fight));

    // A new week may begin while the lobby is open.
    protected override void OnUpdate()
    {
        Arena.AskForDueTicket(this);
        if (shownWeek != season.endDateTime.Date) FirstRequestRankList();
    }

    private static Func<SceneObject, T> MakerOf<T>(Template row) where T : Component => place => row.Copy(place).Get<T>()!;

    private void FirstRequestRankList()
    {
        shownWeek = season.endDateTime.Date;
        tabs.Select(RankingTab);
        ShowTab();
        ownPlaceTxt.Value = "";
        AskForRanking(0, Arena.singlePageNum - 1);
        CheckSelfRank();
    }

    private void OnTabChosen(int tab)
    {
        ShowTab();
        switch (tab)
        {
            case RankingTab: OnTabBtnEvent01(); break;
            case OwnPlaceTab: OnTabBtnEvent02(); break;
            case RewardsTab: OnTabBtnEvent03(); break;
            case LogTab: OnTabBtnEvent04(); break;
        }
    }

    private void OnTabBtnEvent01() => RequestRankList();

    private void OnTabBtnEvent02() => RequestSelfRankList();

    private void OnTabBtnEvent03() => CheckSelfRank().Then(ShowRewardList);

    private void OnTabBtnEvent04() => ShowBattleLogList();

    private void ShowTab()
    {
        var tab = tabs.Current;
        (isChangePage, listNoteTxt.Value) = (false, "");
        if (tab is RankingTab or OwnPlaceTab && rankScrollPanel.Owner.ActiveSelf) LetGoOfRanking();
        else EmptyRanking();
        Rewards.Show([]);
        Fights.Show([]);
        rankScrollPanel.Owner.SetActive(tab is RankingTab or OwnPlaceTab);
        rewardScrollPanel.Owner.SetActive(tab == RewardsTab);
        battleLogScrollPanel.Owner.SetActive(tab == LogTab);
        foreach (var note in (SceneObject[])[noRanking, noOwnPlace, noLog]) note.SetActive(false);
        podium.Owner.SetActive(tab == RankingTab);
        band.Owner.SetActive(tab is OwnPlaceTab or LogTab);
        ladder.Owner.SetActive(tab == RewardsTab);
    }

    private void RequestRankList()
    {
        LetGoOfRanking();
        AskForRanking(Arena.rankStartIndex, Arena.rankEndIndex);
    }

    private void AskForRanking(int start, int end) =>
        this.Ask<ArenaQueryRankApi>(request => request.QueryAllRank(start, end)).Then(OnRefreshRankListAll);

    private void RequestSelfRankList() =>
        this.Ask<ArenaQueryRankApi>(request => request.QuerySelfRank()).Then(OnRefreshRankListSelf);

    // What was shown stays for a moment, until the new page is there.
    private void LetGoOfRanking()
    {
        CancelDelayed(EmptyRanking);
        Delay(EmptyRanking, LongestStay);
    }

    private void EmptyRanking() => ShowRows([], firstInView: 0);

    private void ShowRows(List<ArenaRankPlayerData> rows, int firstInView)
    {
        CancelDelayed(EmptyRanking);
        Ranking.Show(rows, from: rows.ElementAtOrDefault(firstInView)?.playerId);
    }

    private ArenaCheckRankApi CheckSelfRank() =>
        this.Ask<ArenaCheckRankApi>(request => request.Request()).Then(ShowOwnPlace);

    private void ShowOwnPlace() => ownPlaceTxt.Value = Arena.selfRankNum > 0
        ? LanguageManager.Get("arenaOwnPlace", Arena.selfRankNum, Arena.selfTotalPt)
        : LanguageManager.Get("arenaNoPlace");

    // Others may have overtaken the player since their place was asked for.
    private void FollowOwnPlace(List<ArenaRankPlayerData> rows)
    {
        if (rows.Find(row => row.playerId == DataManage.Player.playerId) is not { } own) return;
        (Arena.selfRankNum, Arena.selfTotalPt) = (own.rank, own.point);
        ShowOwnPlace();
    }

    private void OnRefreshRankListAll() => ShowRanking(Arena.ArenaRankPlayerList, noRanking, firstInView: 0);

    private void OnRefreshRankListSelf()
    {
        Log.Warning("自己当前列表的索引：" + Arena.selfIndex);
        ShowRanking(Arena.ArenaSelfRankList, noOwnPlace, firstInView: Math.Max(Arena.selfIndex - RowsAboveOwn, 0));
    }

    private void ShowRanking(List<ArenaRankPlayerData> rows, SceneObject whenEmpty, int firstInView)
    {
        if (!rankScrollPanel.Owner.ActiveSelf) return;
        var hasPages = Arena.RankPlayerTotal >= Arena.singlePageNum && rows.Count > 0;
        if (Arena.upStartIndex >= 0) Arena.upStartIndex = Arena.rankStartIndex;
        if (rows is [{ rank: 1 }, ..] || Arena.RankPlayerTotal < 0) podium.Show(rows);
        rankScrollPanel.Content!.Owner.GetOrAdd<LayoutHint>().MinHeight = hasPages ? LeastHeightToPull : 0;
        ShowRows(rows, firstInView);
        FollowOwnPlace(rows);
        noRanking.SetActive(false);
        noOwnPlace.SetActive(false);
        whenEmpty.SetActive(rows.Count == 0);
        listNoteTxt.Value = hasPages ? LanguageManager.Get("arenaPullForMore", rows[0].rank, rows[^1].rank) : "";
    }

    private void ShowRewardList()
    {
        if (tabs.Current != RewardsTab) return;
        var tiers = MasterDataManage.All<MArenaAccumulationReward>().ToList();
        Rewards.Show(tiers, from: tiers.FirstOrDefault()?.id);
        var easiest = MasterDataManage.All<MArenaTopReward>().Last();
        listNoteTxt.Value = LanguageManager.Get("arenaRewardsNote", easiest.needClassData!.description, easiest.needRank);
    }

    private void ShowBattleLogList()
    {
        var fights = Arena.GetLocalCombatLog();
        fights.Reverse();
        Fights.Show(fights.Index(), from: 0);
        noLog.SetActive(fights.Count == 0);
    }

    private void OnRankListScrollEvent(Vector2 position)
    {
        var height = position.Y * Top;
        if (isChangePage)
        {
            if ((int)height is Top or Foot) ChangePage();
        }
        else if (height is < Foot - Pull or > Top + Pull && Ranking.Entries.Count > 0)
        {
            Arena.rankStartIndex += height < Foot ? Arena.singlePageNum : -Arena.singlePageNum;

            // After a full last page another may have begun meanwhile: it is asked for anew, and tells.
            var mayHaveGrown = height < Foot && Ranking.Entries.Count == Arena.singlePageNum;
            isChangePage = Arena.rankStartIndex != Arena.upStartIndex || mayHaveGrown;
        }
    }

    private void ChangePage()
    {
        (isChangePage, Arena.upStartIndex) = (false, Arena.rankStartIndex);
        RequestRankList();
    }
}

namespace Yorunami.Client;

/// <summary>
/// The ranking of the guilds, page by page. The player turns the page by dragging the list beyond its end. Below the list is
/// always the player's own guild.
/// </summary>
public sealed class MyRankView : Component
{
    /// <summary>How many guilds a page has.</summary>
    public const int countOfPage = 30;

    private const int LastIndex = 9999;
    private const float PullToTurn = 50;

    [Wired] public Transform content = null!;
    [Wired] public RaidRankingScrollView scroll = null!;
    [Wired] public RankRow itemPrefab = null!, myItem = null!;

    /// <summary>The flags with the three best guilds. The first page of the list leaves these guilds out.</summary>
    [Wired] public List<RankRow> flags = [];

    [Wired] public SceneObject rod = null!;

    [Wired] public Text gap = null!, note = null!;

    private int pagesToTurn;

    public List<RankRow> itemList { get; } = [];

    /// <summary>The index of the first guild on the page, from 0.</summary>
    public int startIndex { get; private set; }

    /// <summary>Whether the guilds around the player's own are shown, and not all guilds.</summary>
    public bool isOwn { get; private set; }

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    /// <summary>
    /// Asks the server for a page of the ranking, and shows it. With <paramref name="own"/> these are the guilds around the
    /// player's own. Otherwise it is the page of all guilds that is <paramref name="step"/> pages after the present one.
    /// </summary>
    public void Refresh(bool own, int step)
    {
        isOwn = own;
        if (RaidEventManager.IsBusy(Owner)) return;
        startIndex = Math.Clamp(startIndex + step * countOfPage, 0, LastIndex);
        var asked = own ? Raid.GetRankOwnList(Owner) : Raid.GetRankList(Owner, startIndex, end: startIndex + countOfPage);
        asked?.Then(answer =>
        {
            // The player may have chosen the other tab meanwhile.
            if (own != isOwn) Refresh(isOwn, step: 0);
            else ShowPage(answer.Ranks, answer.OwnRank);
        });
    }

    public void ClearAll()
    {
        itemList.Clear();
        GameUtilTool.ClearChild(content.Owner, isImmediate: true);
    }

    protected override void OnCreated()
    {
        scroll.Changed.Add(_Update);
        scroll.SetEndDragCall(OnEndDrag);
    }

    // Notes which way the page will turn if the player lets go now.
    private void _Update(Vector2 _)
    {
        var pulled = content.AnchoredPosition.Y;
        var isBeforeStart = pulled < -PullToTurn;
        var isBeyondEnd = pulled > content.Height - scroll.Transform.Height + PullToTurn;

        var isLastPage = itemList.Count < countOfPage;
        var isOnlyPage = isLastPage && startIndex == 0;

        // On the first of several pages, turning back loads the same page again.
        if (isBeforeStart && !isOnlyPage) pagesToTurn = -1;
        else if (isBeyondEnd && !isLastPage) pagesToTurn = 1;
        else pagesToTurn = 0;
    }

    private void OnEndDrag()
    {
        if (!isOwn && pagesToTurn != 0) Refresh(own: false, pagesToTurn);
    }

    private void ShowPage(List<RaidEventRankData> rows, RaidEventRankData mine)
    {
        // When the player changes to the list of all guilds, it begins with the same guild.
        if (isOwn) startIndex = rows.Count > 0 ? rows[0].rank - 1 : 0;
        var isFirst = !isOwn && startIndex == 0;
        var flagged = isFirst ? rows.Take(flags.Count).ToList() : [];
        ClearAll();
        foreach (var guild in rows)
        {
            var row = itemPrefab.CopyTo(content.Owner);
            row.Set(guild);

            // Guilds on flags have hidden rows, since the number of rows tells whether this is the last page.
            row.Owner.SetActive(!flagged.Contains(guild));
            itemList.Add(row);
        }

        if (isFirst) HangFlags(flagged);
        ShowOwn(mine, rows.Find(other => other.rank == mine.rank - 1));

        // If the page has no guilds, or all of them are on flags, a note takes the place of the rows.
        var isRankingEmpty = rows.Count == 0 && startIndex == 0;
        note.Value = LanguageManager.Get(isRankingEmpty ? "raidNoRanks" : "raidNoMoreRanks");
        note.Owner.SetActive(rows.Count == flagged.Count);
        RefreshCotentSize();
    }

    // The flags also stay on all other pages.
    private void HangFlags(List<RaidEventRankData> best)
    {
        rod.SetActive(true);
        foreach (var (place, flag) in flags.Index())
        {
            flag.Owner.SetActive(true);
            if (place < best.Count) flag.Set(best[place]);
            else flag.SetFree(place + 1);
        }
    }

    private void ShowOwn(RaidEventRankData mine, RaidEventRankData? above)
    {
        myItem.Owner.SetActive(true);
        myItem.Set(mine);
        if (above is null)
        {
            gap.Value = LanguageManager.Get(mine.rank == RaidPlace.None ? "raidUnranked" : "raidOwnGuild");
            return;
        }

        var pointsToOvertake = above.pt - mine.pt + 1;
        gap.Value = LanguageManager.Get("raidGap", above.rank, pointsToOvertake);
    }

    // Scrolls to the top of the new page. Despite its name, this changes no size.
    private void RefreshCotentSize()
    {
        content.AnchoredPosition = Vector2.Zero;
        scroll.StopMovement();
        pagesToTurn = 0;
    }
}

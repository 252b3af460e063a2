namespace Yorunami.Client;

/// <summary>The list of guilds, which turns its page when it is pulled beyond an end. The own guild stays at its foot.</summary>
public sealed class MyRankView : Component
{
    public const int countOfPage = 30;

    private const int LastIndex = 9999, LastPlaced = 9000;
    private const float PullToTurn = 50;

    [Wired] public Transform content = null!;
    [Wired] public RaidRankingScrollView scroll = null!;
    [Wired] public RankRow itemPrefab = null!, myItem = null!;

    /// <summary>The first three, which the first page leaves out of its list.</summary>
    [Wired] public List<RankRow> flags = [];

    [Wired] public SceneObject rod = null!;

    [Wired] public Text gap = null!, note = null!;

    private int dragPre;

    public List<RankRow> itemList { get; } = [];
    public int startIndex { get; private set; }
    public bool isOwn { get; private set; }

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    /// <param name="step">Pages forwards.</param>
    public void Refresh(bool own, int step)
    {
        isOwn = own;
        if (RaidEventManager.IsBusy(Owner)) return;
        startIndex = Math.Clamp(startIndex + step * countOfPage, 0, LastIndex);
        var asked = own ? Raid.GetRankOwnList(Owner) : Raid.GetRankList(Owner, startIndex, startIndex + countOfPage);
        asked?.Then(answer =>
        {
            if (own != isOwn) Refresh(isOwn, 0);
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

    // A short page is the last, but must still lead back.
    private void _Update(Vector2 _)
    {
        var (pulled, isFull) = (content.AnchoredPosition.Y, itemList.Count >= countOfPage);
        if (pulled < -PullToTurn) dragPre = isFull || startIndex > 0 ? -1 : 0;
        else dragPre = isFull && pulled > content.Height - scroll.Transform.Height + PullToTurn ? 1 : 0;
    }

    private void OnEndDrag()
    {
        if (!isOwn && dragPre != 0) Refresh(own: false, dragPre);
    }

    private void ShowPage(List<RaidEventRankData> rows, RaidEventRankData mine)
    {
        if (isOwn) startIndex = rows.Count > 0 ? rows[0].rank - 1 : mine.rank < LastPlaced ? mine.rank : 0;
        var isFirst = !isOwn && startIndex == 0;
        var flagged = isFirst ? rows.Take(flags.Count).ToList() : [];
        ClearAll();
        foreach (var guild in rows)
        {
            var row = itemPrefab.CopyTo(content.Owner);
            row.Set(guild);
            row.Owner.SetActive(!flagged.Contains(guild));
            itemList.Add(row);
        }

        if (isFirst) HangFlags(flagged);
        ShowOwn(mine, rows.Find(other => other.rank == mine.rank - 1));
        note.Value = LanguageManager.Get(rows.Count + startIndex == 0 ? "raidNoRanks" : "raidNoMoreRanks");
        note.Owner.SetActive(rows.Count == flagged.Count);
        RefreshCotentSize();
    }

    // They hang there on every page.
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
        gap.Value = above is not null ? LanguageManager.Get("raidGap", above.rank, above.pt - mine.pt + 1)
            : mine.rank == RaidPlace.None ? LanguageManager.Get("raidUnranked")
            : LanguageManager.Get("raidOwnGuild");
    }

    private void RefreshCotentSize()
    {
        content.AnchoredPosition = Vector2.Zero;
        scroll.StopMovement();
        dragPre = 0;
    }
}

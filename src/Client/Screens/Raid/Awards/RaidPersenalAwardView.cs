namespace Yorunami.Client;

/// <summary>The rewards for personal points, beside a glow stick that shows how far the player has come.</summary>
public sealed class RaidPersenalAwardView : RaidWindow
{
    private const float FillSeconds = 0.6f, AheadHeight = 112;

    [Wired] public SceneObject grid = null!;
    [Wired] public PointRewardRow itemPrefab = null!;
    [Wired] public Text deadline = null!, points = null!, missing = null!;
    [Wired] public Image light = null!;

    /// <summary>Rides on the light; the figures beside it keep within <see cref="lowestLabel"/> of the stick's foot.</summary>
    [Wired] public Transform level = null!, figures = null!;

    /// <summary>What is still missing stands at the end of the stick that the light leaves free.</summary>
    [Wired] public Transform ahead = null!;

    public float lowestLabel, highestLabel;

    /// <summary>The rows in sight.</summary>
    public List<PointRewardRow> items => [.. Rows.Shown];

    public RowList<MRaidBossPtReward, PointRewardRow> Rows =>
        field ??= new(grid, itemPrefab.CopyTo, reward => reward.id, Fill);

    public int curPt { get; private set; }

    public void Init()
    {
        curPt = Raid.personalPt;
        deadline.Value = Raid.Deadline;
        points.Value = GameUtilTool.NumberThreeSprite(curPt);
        missing.Value = Raid.NextPointReward is { } next ? $"{next.pt - curPt:N0} pt" : LanguageManager.Get("raidAllReached");
        var share = Math.Min(curPt / (float)(RaidEventManager.PointRewards.LastOrDefault()?.pt ?? 1), 1);
        ahead.AnchoredPosition = ahead.AnchoredPosition with { Y = share < 0.45f ? highestLabel : AheadHeight };
        ShowLight(0);
        Tween.Number(this, 0, share, FillSeconds, ShowLight).Eased(Ease.OutCubic);
        Rows.Show(RaidEventManager.PointRewards.Order(Comparer<MRaidBossPtReward>.Create(ComparePtReward)));
    }

    public void GetAward(PointRewardRow row)
    {
        var reward = row.data;
        RaidEventManager.TapBtn();

        // What was received is shown even if this view has closed.
        Raid.GetRaidBossPtReward(SceneConstant.UIContainer, reward)?.Then(() =>
        {
            AwardListView.Show(reward.Awards);
            EngineEventManager.Post(EngineEventType.RAID_REFRESH_PERSONAL_AWARD);
            if (IsGone) return;
            Rows.Show(Rows.Entries.Where(each => each != reward).Append(reward));
        });
    }

    public void RefreshAll() => Rows.Refresh();

    protected override void OnCreated()
    {
        base.OnCreated();
        Init();
    }

    protected override void OnClose()
    {
        base.OnClose();
        EngineEventManager.Post(EngineEventType.RAID_REFRESH_PERSONAL_AWARD);
    }

    /// <summary>What can be claimed comes first and what has been claimed last; among equals, the larger first.</summary>
    private int ComparePtReward(MRaidBossPtReward a, MRaidBossPtReward b) =>
        (Raid.IsClaimed(a), a.pt > curPt, -a.pt).CompareTo((Raid.IsClaimed(b), b.pt > curPt, -b.pt));

    private void Fill(PointRewardRow row, MRaidBossPtReward reward) =>
        row.SetData(reward, curPt, Raid.IsClaimed(reward), isTop: reward == Rows.Entries[0], GetAward);

    private void ShowLight(float share)
    {
        var height = share * light.Transform.Height;
        light.Fill = share;
        level.AnchoredPosition = level.AnchoredPosition with { Y = height };
        figures.AnchoredPosition = figures.AnchoredPosition with { Y = Math.Clamp(height, lowestLabel, highestLabel) };
    }
}

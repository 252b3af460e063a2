namespace Yorunami.Client;

/// <summary>
/// A window with the rewards for the player's own points. Beside them, a glow stick shows how many points the player has.
/// </summary>
public sealed class RaidPersenalAwardView : RaidWindow
{
    private const float FillSeconds = 0.6f;
    private const float LargestShareWithRoomAbove = 0.45f, NextRewardHeightBelow = 112;

    [Wired] public SceneObject grid = null!;
    [Wired] public PointRewardRow itemPrefab = null!;
    [Wired] public Text deadline = null!, points = null!, missing = null!;

    /// <summary>The part of the glow stick that shines.</summary>
    [Wired] public Image light = null!;

    /// <summary>The pointer on the glow stick, at the height up to which it shines.</summary>
    [Wired] public Transform level = null!;

    [Wired] public Transform ownPointsText = null!, nextRewardText = null!;

    /// <summary>The lowest and the highest place for both texts, measured from the lower end of <see cref="light"/>.</summary>
    public float lowestLabel, highestLabel;

    public List<PointRewardRow> items => [.. Rows.Shown];

    public RowList<MRaidBossPtReward, PointRewardRow> Rows =>
        field ??= new(grid, itemPrefab.CopyTo, reward => reward.id, Fill);

    public int curPt { get; private set; }

    public void Init()
    {
        curPt = Raid.personalPt;
        deadline.Value = Raid.RewardDeadlineText;
        points.Value = GameUtilTool.NumberThreeSprite(curPt);
        var next = Raid.NextPointReward;
        missing.Value = next is null ? LanguageManager.Get("raidAllReached") : $"{next.pt - curPt:N0} pt";

        var mostPoints = RaidEventManager.PointRewards.LastOrDefault()?.pt ?? 1;
        var share = Math.Min(curPt / (float)mostPoints, 1);

        // The text with the player's points moves up with the light. The one about the next reward is above it or below,
        // wherever there is room.
        var isRoomAbove = share < LargestShareWithRoomAbove;
        MoveTo(nextRewardText, isRoomAbove ? highestLabel : NextRewardHeightBelow);
        ShowLight(0);
        Tween.Number(this, 0, share, FillSeconds, ShowLight).Eased(Ease.OutCubic);
        Rows.Show(RaidEventManager.PointRewards.Order(Comparer<MRaidBossPtReward>.Create(ComparePtReward)));
    }

    public void GetAward(PointRewardRow row)
    {
        var reward = row.data;
        UiSound.Tap();

        // The reward is shown even if this window has been closed meanwhile.
        Raid.GetRaidBossPtReward(SceneConstant.UIContainer, reward)?.Then(() =>
        {
            AwardListView.Show(reward.Awards);
            EngineEventManager.Post(EngineEventType.RAID_REFRESH_PERSONAL_AWARD);
            if (IsGone) return;

            // Until the window is opened again, the reward that was claimed last is the last in the list.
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

    // Rewards that can be claimed come first, then those that can't be had yet, and claimed ones last. Within each group, the one
    // for more points comes first.
    private int ComparePtReward(MRaidBossPtReward a, MRaidBossPtReward b) =>
        (Raid.IsClaimed(a), a.pt > curPt, -a.pt).CompareTo((Raid.IsClaimed(b), b.pt > curPt, -b.pt));

    private void Fill(PointRewardRow row, MRaidBossPtReward reward) =>
        row.SetData(reward, curPt, Raid.IsClaimed(reward), isTop: reward == Rows.Entries[0], GetAward);

    private static void MoveTo(Transform part, float height) =>
        part.AnchoredPosition = part.AnchoredPosition with { Y = height };

    private void ShowLight(float share)
    {
        var height = share * light.Transform.Height;
        light.Fill = share;
        MoveTo(level, height);
        MoveTo(ownPointsText, Math.Clamp(height, lowestLabel, highestLabel));
    }
}

/*
 * Builds its rows from the master data when first shown and keeps them, so that later calls of
 * Show only refresh the number of wins and the marks on the rows.
 */
namespace Yorunami.Client;

/// <summary>The lobby's table of rewards for this week's wins.</summary>
public sealed class PVPUI2v2RewardPanel : Component
{
    [Wired] public Text winPtTxt = null!;
    [Wired] public SceneObject itemCont = null!;

    /// <summary>
    /// Runs parallel to showRewardlList: AddRow extends both, and Show pairs them by index.
    /// </summary>
    private readonly List<PVPRewardItem> rows = [];

    public List<PVPShowRewardData> showRewardlList { get; } = [];

    public void Show()
    {
        Owner.SetActive(true);
        var wins = DataManage.Player.pvpRecordData.cycleWins;
        winPtTxt.Value = $"{wins}";
        if (rows.Count == 0) Init();
        // Reaching the exact number is enough: with 5 wins, rows for 3 and 5 are marked, but not
        // one for 6.
        foreach (var (row, reward) in rows.Zip(showRewardlList)) row.reached.SetActive(wins >= reward.winPt);
    }

    public void Hide()
    {
        Owner.SetActive(false);
        UiSound.Cancel();
    }

    private void Init()
    {
        foreach (var step in MasterDataManage.All<MPVPWinsReward>())
        {
            // A step with two details gives two rows with the same number of wins, and one without
            // details gives none.
            foreach (var detail in MasterDataManage.All<MRewardDetail>().Where(detail => detail.mRewardId == step.mRewardId))
            {
                // Despite its name, CopyTo copies the source into the reward. From the step it takes only the number of wins.
                var reward = new PVPShowRewardData();
                reward.CopyTo(source: detail);
                reward.CopyTo(source: step);
                AddRow(reward);
            }
        }
    }

    private void AddRow(PVPShowRewardData reward)
    {
        var row = ResoucesManage.LoadPrefab<PVPRewardItem>(PrefabPaths.PVP_REWARD_LIST_ITEM_PATH, itemCont)!;
        row.Owner.Name = $"PVPRewardListItem{rows.Count}";
        row.SetData(reward);
        rows.Add(row);
        showRewardlList.Add(reward);
    }
}

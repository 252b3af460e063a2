namespace Yorunami.Client;

/// <summary>The upper half of the standby screen: the quest's place, its name, who waits there and what it gives.</summary>
public sealed class QuestPreview : Component
{
    [Wired] public StagePicture stage = null!;
    [Wired] public Text number = null!, title = null!, story = null!, waves = null!, level = null!;
    [Wired] public SceneObject levelCont = null!, drops = null!, firstClear = null!;
    [Wired] public List<EnemyPreview> enemies = [];
    [Wired] public List<NormalItemControl> clearRewards = [];
    [Wired] public NormalItemControl firstReward = null!;
    [Wired] public Text firstRewardNum = null!;

    public void Show(ChosenQuest quest)
    {
        var (staging, caption, briefing) = (quest.Staging, quest.Caption, quest.Briefing);
        (stage.Art, stage.Color) = (ResoucesManage.Load<StageArt>(staging.battleScene), staging.color);
        (number.Value, title.Value, story.Value) = ($"{caption.Number} {caption.Place}".Trim(), caption.Name, caption.Story);
        waves.Value = $"{quest.Waves}";
        ShowEnemies(briefing);
        drops.SetActive(briefing.RaidBoss is null);
        ShowRewards(AlwaysGivenBy(briefing), RewardsOf(briefing.FirstClearRewardId).FirstOrDefault());
    }

    private static List<MRewardDetail> RewardsOf(int rewardId) => MasterDataManage.getRewardDetailListByRewardId(rewardId);

    private static List<(int Id, int Type, int Num)> AlwaysGivenBy(QuestBriefing briefing) => briefing.FestivalCoins > 0
        ? [(0, (int)ShopType.DROP_EVENT_COIN, briefing.FestivalCoins)]
        : [
            .. from reward in RewardsOf(briefing.ClearRewardId)
            where reward.type != (int)ShopType.EXP || !DataManage.Player.IsAtTopRank
            select (reward.mId, reward.type, reward.num),
        ];

    private void ShowEnemies(QuestBriefing briefing)
    {
        var chief = briefing.Chief;
        var shown =
            briefing.Enemies.Where(enemy => enemy.name != chief?.name).Take(enemies.Count - (chief is null ? 0 : 1)).ToList();
        if (chief is not null) shown.Insert((shown.Count + 1) / 2, chief);
        foreach (var (index, place) in enemies.Index())
        {
            place.Owner.SetActive(index < shown.Count);
            if (index < shown.Count) place.Show(shown[index], isChief: shown[index] == chief);
        }

        levelCont.SetActive(shown.Count > 0);
        level.Value = $"Lv {shown.Max(enemy => (int?)enemy.lv)}";
    }

    private void ShowRewards(List<(int Id, int Type, int Num)> always, MRewardDetail? first)
    {
        foreach (var (index, cell) in clearRewards.Index())
        {
            cell.Owner.Parent!.SetActive(index < always.Count);
            if (index < always.Count) cell.SetItem(always[index].Id, always[index].Type, always[index].Num);
        }

        firstClear.SetActive(first is not null);
        if (first is null) return;
        firstReward.SetItem(first.mId, first.type, first.num);
        firstRewardNum.Value = GameUtilTool.Times(first.num);
    }
}

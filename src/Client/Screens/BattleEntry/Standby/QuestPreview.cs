/*
 * Lays out a chosen quest on widgets that already exist in the scene. Show is the way in: it takes
 * the art and colour from the quest's staging, the texts from its caption, and the enemies and
 * rewards from its briefing. The wired lists set how many enemies and clear rewards fit. Spare
 * places are hidden and surplus entries are left out, so a later call can show another quest in
 * the same widgets.
 */
namespace Yorunami.Client;

/// <summary>The upper half of the standby screen, with the quest's place, name, enemies and rewards.</summary>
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
        var staging = quest.Staging;
        stage.Art = ResoucesManage.Load<StageArt>(staging.battleScene);
        stage.Color = staging.color;

        var caption = quest.Caption;
        // Trim removes the space that is left over when the number or the place is empty.
        number.Value = $"{caption.Number} {caption.Place}".Trim();
        title.Value = caption.Name;
        story.Value = caption.Story;
        waves.Value = $"{quest.Waves}";

        var briefing = quest.Briefing;
        ShowEnemies(briefing);
        drops.SetActive(briefing.RaidBoss is null); // The briefing for a raid has no rewards.
        // Only the first entry of the first-clear reward is shown. An empty list gives null, which
        // hides that section.
        ShowRewards(ClearRewardsOf(briefing), RewardsOf(briefing.FirstClearRewardId).FirstOrDefault());
    }

    private static List<MRewardDetail> RewardsOf(int rewardId) => MasterDataManage.getRewardDetailListByRewardId(rewardId);

    private static List<(int Id, int Type, int Num)> ClearRewardsOf(QuestBriefing briefing)
    {
        // Festival coins replace the clear rewards from the tables, which aren't looked up then.
        if (briefing.FestivalCoins > 0) return [(0, (int)ShopType.DROP_EVENT_COIN, briefing.FestivalCoins)];

        var rewards = RewardsOf(briefing.ClearRewardId);
        // FindAll builds a new list, so the one from the master data keeps its experience entries.
        if (DataManage.Player.IsAtTopRank) rewards = rewards.FindAll(reward => reward.type != (int)ShopType.EXP);
        return rewards.ConvertAll(reward => (reward.mId, reward.type, reward.num));
    }

    private void ShowEnemies(QuestBriefing briefing)
    {
        // The boss or sub-boss stands in the middle, and the other enemies on both sides. It can also be among briefing.Enemies,
        // with another id but the same name, and isn't shown twice.
        var chief = briefing.Chief;
        // One place is kept for the chief, so that Take can't fill the row without it: of 5
        // places, the others get 4 at most.
        var placesForOthers = chief is null ? enemies.Count : enemies.Count - 1;
        var shown = briefing.Enemies.Where(enemy => enemy.name != chief?.name).Take(placesForOthers).ToList();
        // Halves are rounded up. With 4 others the chief gets index 2, and with 3 also index 2, so
        // two stand before it and one after.
        if (chief is not null) shown.Insert((shown.Count + 1) / 2, chief);
        foreach (var (index, place) in enemies.Index())
        {
            place.Owner.SetActive(index < shown.Count);
            if (index < shown.Count) place.Show(shown[index], isChief: shown[index] == chief);
        }

        levelCont.SetActive(shown.Count > 0);
        // The highest level among the enemies shown, chief included. Those cut off by Take don't
        // count.
        if (shown.Count > 0) level.Value = $"Lv {shown.Max(enemy => enemy.lv)}";
    }

    private void ShowRewards(List<(int Id, int Type, int Num)> always, MRewardDetail? first)
    {
        // With 3 cells and 2 rewards, the third cell's parent is switched off.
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

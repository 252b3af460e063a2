namespace Yorunami.Server;

/// <summary>Gives a player what a battle has earned, and writes it into the reply as "battleEnd".</summary>
internal sealed class Settlement(Call call, Quest quest, RunningBattle battle, CoreTables tables, Economy economy, Merits merits)
{
    private readonly JsonObject playerBefore = new() { ["rank"] = call.Player.Rank, ["exp"] = call.Player.Experience };
    private readonly List<Gift> given = [];
    private readonly JsonArray boxes = [];
    private List<Gift> clearReward = [];
    private JsonArray? firstClear;

    public void Win(QuestPath path, IEnumerable<IQuestWatcher> watchers)
    {
        var enemies = battle.Waves.SelectMany(wave => wave.Enemies).ToList();
        var gold = enemies.Sum(enemy => enemy.Gold) * quest.EnemyYieldFactor * battle.GoldRate;
        Give(Gift.Gold(gold));
        Give(new Gift(GiftKind.Experience, MasterId: 0, quest.PlayerExperience));
        clearReward = GiveReward(quest.ClearRewardId);
        foreach (var treasure in battle.Waves.Select(wave => wave.Treasure).OfType<Treasure>())
        {
            var ownedId = Give(treasure.Gift);
            boxes.Add(treasure.ToJson(ownedId));
        }

        var isFirstClear = path.RecordWin(call.Player, quest);
        if (isFirstClear) firstClear = [.. GiveReward(quest.FirstClearRewardId).Select(FirstClearJson)];

        merits.Record(call.Player, Merit.QuestWon);
        if (quest.Kind == QuestKind.Dungeon) merits.Record(call.Player, Merit.SpecialStageWon);
        Finish(enemies, gold);
        foreach (var watcher in watchers) watcher.OnQuestWon(call.Player, call.Answer["battleEnd"]!.AsObject());
    }

    /// <summary>Only the experience from the enemies that were defeated is kept.</summary>
    public void Lose()
    {
        // The client names each defeated enemy by the numbers of its wave and its place, such as "2:1".
        var reported = call.Text("killDetail").Split(',');
        var defeated = battle.Waves
            .SelectMany((wave, waveIndex) => wave.Enemies
                .Where((_, placeIndex) => reported.Contains($"{waveIndex + 1}:{placeIndex + 1}")));
        Finish([.. defeated], gold: 0);
    }

    private void Finish(List<Enemy> defeated, int gold)
    {
        var experience = defeated.Sum(enemy => enemy.Experience) * quest.EnemyYieldFactor * battle.ExperienceRate;

        // A unit that the player no longer has is left out.
        var team = battle.UnitIds.SelectMany(id => call.Player.Units.Where(unit => unit.Id == id));

        var itemIds = given.Where(gift => gift.Kind == GiftKind.Item).Select(gift => gift.MasterId).Distinct();

        // An item that was sent by mail, such as a boost, isn't among the player's items.
        var ownedIds = itemIds.Where(call.Player.Items.ContainsKey);
        call.Answer["battleEnd"] = new JsonObject
        {
            ["questId"] = quest.Id,
            ["playerBefor"] = playerBefore,

            // This is all experience of the player, also from treasures and the first clear. "drop" leaves those out.
            ["playerExp"] = Total(given, GiftKind.Experience),
            ["unitExp"] = experience,
            ["updatedUnits"] = new JsonArray([.. team.Select(unit => Train(unit, experience))]),
            ["updatedItems"] = new JsonArray([.. ownedIds.Select(ItemJson)]),
            ["drop"] = new JsonObject
            {
                ["dropGold"] = gold + Total(clearReward, GiftKind.Gold),
                ["dropCoin"] = Total(clearReward, GiftKind.FreeCrystals),
                ["dropGachaPt"] = Total(clearReward, GiftKind.GachaPoints),
            },
            ["treasureBoxs"] = boxes,
            ["firstClearRewards"] = firstClear,
        };
        merits.RecordUnionSkills(call);
    }

    private int Give(Gift gift)
    {
        given.Add(gift);
        return economy.Give(call.Player, gift);
    }

    private List<Gift> GiveReward(int rewardId)
    {
        var gifts = tables.Rewards[rewardId].ToList();
        gifts.ForEach(gift => Give(gift));
        return gifts;
    }

    private JsonObject Train(OwnedUnit unit, int experience)
    {
        var record = new JsonObject { ["beforeLv"] = unit.Level, ["beforeExp"] = unit.Experience };
        economy.Train(call.Player, unit, experience);
        record["unit"] = unit.ToJson();
        return record;
    }

    private JsonObject ItemJson(int id) => new() { ["itemId"] = id, ["mItemId"] = id, ["amount"] = call.Player.Items[id] };

    private static int Total(List<Gift> gifts, GiftKind kind) => gifts.Where(gift => gift.Kind == kind).Sum(gift => gift.Amount);

    private static JsonObject FirstClearJson(Gift gift) =>
        new() { ["type"] = (int)gift.Kind, ["mId"] = gift.MasterId, ["num"] = gift.Amount, ["isRare"] = 0 };
}

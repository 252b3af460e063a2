namespace Yorunami.Server;

/// <summary>What opens when. The client learns the same conditions as system parameters.</summary>
internal sealed class Unlocks : Feature
{
    private static readonly Dictionary<Unlock, Condition> Conditions = new()
    {
        [Unlock.DoubleSpeed] = new(Quest: 110101),
        [Unlock.JoiningGuild] = new(Rank: 4),
        [Unlock.Raid] = new(Rank: 4),
        [Unlock.SpecialStages] = new(Quest: 110110),
        [Unlock.Arena] = new(Rank: 6),
        [Unlock.Pvp] = new(Rank: 6),
        [Unlock.FoundingGuild] = new(Rank: 8),
        [Unlock.NightStall] = new(Quest: 110410),
    };

    /// <summary>Townspeople play no story; they need only the rank.</summary>
    public static bool IsOpen(Player player, Unlock unlock) =>
        player.Rank >= Conditions[unlock].Rank
        && (player.IsTownsperson || (player.Progress.Find(story => !story.IsHard)?.QuestId ?? 0) >= Conditions[unlock].Quest);

    public static int RankFor(Unlock unlock) => Conditions[unlock].Rank;

    public static int QuestFor(Unlock unlock) => Conditions[unlock].Quest;

    public static void Require(Player player, Unlock unlock) => Refusal.Unless(IsOpen(player, unlock), ApiInfoCode.NotOpen);

    public override void AddParameters(JsonObject parameters)
    {
        parameters["speedBattleOpenQuestid"] = Conditions[Unlock.DoubleSpeed].Quest;
        parameters["societyCondition"] = Conditions[Unlock.JoiningGuild].Text;
        parameters["specialDungeonCondition"] = Conditions[Unlock.SpecialStages].Text;
        parameters["dungeonEventCondition"] = Conditions[Unlock.SpecialStages].Text;
        parameters["arenaPvpRankCondition"] = Conditions[Unlock.Arena].Rank;
        parameters["societyCreateCondition"] = Conditions[Unlock.FoundingGuild].Text;
        parameters["gaybarCondition"] = Conditions[Unlock.NightStall].Text;
    }

    /// <param name="Quest">A normal quest that must be cleared.</param>
    private sealed record Condition(int Quest = 0, int Rank = 0)
    {
        public string Text => Quest > 0 ? $"0-{Quest}" : $"2-{Rank}";
    }
}

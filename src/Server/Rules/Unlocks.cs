namespace Yorunami.Server;

/// <summary>The conditions under which features open for a player. Clients learn them as system parameters.</summary>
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

    public static bool IsOpen(Player player, Unlock unlock)
    {
        if (player.Rank < Conditions[unlock].Rank) return false;

        // Townspeople don't play the story.
        if (player.IsTownsperson) return true;

        // Quest ids rise along the story.
        var lastWonQuest = player.Progress.Find(story => !story.IsHard)?.QuestId ?? 0;
        return lastWonQuest >= Conditions[unlock].Quest;
    }

    public static int RankFor(Unlock unlock) => Conditions[unlock].Rank;

    public static int QuestFor(Unlock unlock) => Conditions[unlock].Quest;

    public static void Require(Player player, Unlock unlock) => Refusal.Unless(IsOpen(player, unlock), ApiInfoCode.NotNow);

    // Raids and live matches need no parameters: clients open raids to all members of guilds, and live matches with the arena.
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

    private sealed record Condition(int Quest = 0, int Rank = 0)
    {
        /// <summary>The condition as clients read it: "0-" and a quest's id, or "2-" and a rank.</summary>
        public string Text => Quest > 0 ? $"0-{Quest}" : $"2-{Rank}";
    }
}

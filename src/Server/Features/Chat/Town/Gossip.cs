namespace Yorunami.Server;

/// <summary>Chooses what the townspeople talk about in their scenes: things that players also see in the game just now.</summary>
internal sealed class Gossip(
    Town town, CoreTables units, RaidTables raids, QuestTables quests, GameClock clock, Dice dice)
{
    /// <summary>
    /// Draws a unit that some townsperson has, a raid boss that gives nothing of the story away, and one of the day's own stages.
    /// </summary>
    public TalkWords OfTheDay() => new(
        Unit: units.NameOf(dice.Pick(town.All).Favourite),
        Boss: dice.Pick([.. raids.Kinds.Values.Where(boss => boss.After == 0)]).Nickname,
        Stage: dice.Pick([.. quests.Dungeons.Values.Where(stage => stage.Days.Count > 0 && stage.IsOpenAt(clock.Now))]).Name);
}

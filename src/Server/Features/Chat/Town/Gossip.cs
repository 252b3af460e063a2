namespace Yorunami.Server;

/// <summary>Chooses what the townspeople talk about in their scenes: things that players also see in the game just now.</summary>
internal sealed class Gossip(
    Town town, CoreTables units, RaidTables raids, QuestTables quests, GameClock clock, Dice dice)
{
    /// <summary>
    /// Draws what a scene names: a unit that some townsperson has, a raid boss that gives nothing of the story away, and one of
    /// the stages that are open today and not every day.
    /// </summary>
    public TalkWords OfTheDay() => new(
        Unit: units.NameOf(dice.Pick(town.All).Favourite),
        // A boss that comes "after" no quest gives nothing away.
        Boss: dice.Pick([.. raids.Kinds.Values.Where(boss => boss.After == 0)]).Nickname,
        Stage: dice.Pick([.. quests.Dungeons.Values.Where(stage => stage.Days.Count > 0 && stage.IsOpenAt(clock.Now))]).Name);
}

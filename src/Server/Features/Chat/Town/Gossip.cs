namespace Yorunami.Server;

/// <summary>Chooses what the townspeople talk about in their scenes: things that players also see in the game just now.</summary>
internal sealed class Gossip(
    Town town, CoreTables units, RaidTables raids, QuestTables quests, GameClock clock, Dice dice)
{
    public TalkWords OfTheDay()
    {
        // Bosses that come after a quest would give away its story.
        var bosses = raids.Kinds.Values.Where(boss => boss.After == 0);

        // The dungeons that are open today, but not every day.
        var dungeons = quests.Dungeons.Values.Where(dungeon => dungeon.Days.Count > 0 && dungeon.IsOpenAt(clock.Now));
        return new(
            Unit: units.NameOf(dice.Pick(town.All).Favourite),
            Boss: dice.Pick([.. bosses]).Nickname,
            Stage: dice.Pick([.. dungeons]).Name);
    }
}

/*
 * Draws the waves of a quest, numbered from 1. Each wave gets its treasure first, then either the
 * boss alone or a group of enemies that grows from wave to wave.
 */
namespace Yorunami.Server;

internal sealed class WaveComposer(QuestTables tables, Random random)
{
    public List<Wave> Compose(Quest quest) => [.. Enumerable.Range(1, quest.Waves).Select(number => WaveOf(quest, number))];

    private Wave WaveOf(Quest quest, int number)
    {
        var isLast = number == quest.Waves;

        // The last wave has a box of its own. If chance denies that, it may leave a box like any other wave.
        var treasure = isLast ? Roll([quest.LastBox]) : null;
        treasure ??= Roll(quest.Boxes);
        if (isLast && quest.BossId != 0) return new Wave(WaveKind.Boss, [tables.Enemies[quest.BossId]], treasure);

        var earlierWaves = number - 1;
        // With a fewest of 2 and a most of 4, the waves have 2, 3, 4 and 4 enemies.
        var count = Math.Min(quest.FewestEnemies + earlierWaves, quest.MostEnemies);
        var enemies = Enumerable.Range(0, count).Select(_ => tables.Enemies[Draw(quest.Candidates)]).ToList();
        if (number != quest.SubBossWave) return new Wave(WaveKind.Ordinary, enemies, treasure);

        // The sub-boss replaces a drawn enemy, so the count stays the same. Among 4 enemies it
        // takes the third place.
        var middle = count / 2;
        enemies[middle] = tables.Enemies[quest.SubBossId];
        return new Wave(WaveKind.SubBoss, enemies, treasure);
    }

    private Treasure? Roll(List<(int Id, int Rate)> boxes)
    {
        const int NoBox = 0;
        // Rates of 30 and 20 leave a weight of 50 for no box. Rates above 100 in total leave 0.
        var percentWithoutBox = Math.Max(0, 100 - boxes.Sum(each => each.Rate));
        var box = Draw([.. boxes, (NoBox, percentWithoutBox)]);
        return box == NoBox ? null : Draw([.. tables.Boxes[box]]);
    }

    private T Draw<T>(List<(T Choice, int Weight)> choices) => Dice.Draw(random, choices, each => each.Weight).Choice;
}

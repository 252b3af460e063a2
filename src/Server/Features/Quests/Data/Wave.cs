namespace Yorunami.Server;

/// <summary>A wave of a battle: the enemies that come together, and the treasure that they leave.</summary>
/// <param name="Enemies">The enemies in the order of their places. A sub-boss stands in the middle, and a boss alone.</param>
internal sealed record Wave(WaveKind Kind, List<Enemy> Enemies, Treasure? Treasure)
{
    /// <param name="number">The wave's number in the battle, from 1.</param>
    public JsonObject ToJson(int number, Quest quest) => new()
    {
        ["index"] = number,
        ["enemys"] = Kind == WaveKind.Ordinary ? Numbered(from: 1) : null,

        // The client recognises the sub-boss by the index in the middle, and counts these indexes from 0.
        ["subBosses"] = Kind == WaveKind.SubBoss ? Numbered(from: 0) : null,
        ["boss"] = Kind == WaveKind.Boss ? BossJson(quest) : null,
        ["treasureBox"] = Treasure?.ToJson(),
    };

    private JsonArray Numbered(int from) => [.. Enemies.Select((enemy, place) => EnemyJson(enemy, from + place))];

    private JsonObject BossJson(Quest quest)
    {
        var boss = EnemyJson(Enemies[0], 1);
        boss["isGreatBoss"] = quest.IsGreatBoss ? 1 : 0;
        boss["isShowWarning"] = quest.ShowsWarning ? 1 : 0;
        return boss;
    }

    private static JsonObject EnemyJson(Enemy enemy, int index) =>
        new() { ["index"] = index, ["mEnemyId"] = enemy.Id, ["dropGold"] = enemy.Gold, ["killExp"] = enemy.Experience };
}

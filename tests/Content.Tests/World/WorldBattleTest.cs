namespace Yorunami.Content.Tests;

/// <summary>A test whose battles use the game's own tables.</summary>
public abstract class WorldBattleTest : ContentLint
{
    protected WorldBattleTest()
    {
        Chance.Seed(1);
        BattleSetUp.LoadTables();
        BattleSetUp.LogIn();
    }
}

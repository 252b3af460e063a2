namespace Yorunami.Content.Tests;

/// <summary>A test that fights with the game's own tables.</summary>
public abstract class WorldBattleTest : ContentLint
{
    protected WorldBattleTest()
    {
        Chance.Seed(1);
        BattleSetUp.LoadTables();
        BattleSetUp.LogIn();
    }
}

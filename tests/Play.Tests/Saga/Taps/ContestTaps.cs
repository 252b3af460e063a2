namespace Yorunami.Play.Tests;

/// <summary>Fights in the arena and in live matches, by taps.</summary>
internal sealed class ContestTaps(Thumb thumb, Habits habits)
{
    private Journey Game => thumb.Game;

    public void FightInTheArena()
    {
        thumb.Insist(() =>
        {
            Enter("Arena");
            thumb.Tap("StartBtn");
        });
        new BattleTaps(Game, habits).FightUntil<ArenaResultUI>();
        thumb.GoHome();
    }

    public void FightADuel()
    {
        Enter("Versus", turn: "downBtn");
        thumb.Tap("btn1v1", "btnNormal");
        FightTheMatch();
    }

    /// <summary>Fights a match of pairs for the red camp, with the partner whom the search finds.</summary>
    public void FightAsAPair()
    {
        Enter("Camps", turn: "upBtn");
        thumb.Tap("redBtn", "MessageBox/enterBtn", "startRandomBattleBtn");
        Game.GetReady();
        FightTheMatch();
    }

    private void Enter(string mode, string? turn = null)
    {
        thumb.GoHome();
        thumb.Go("BattleBtn");
        if (turn is not null) thumb.Tap(turn);
        Game.Wait(0.5);
        thumb.Tap($"UpCont/{mode}");
    }

    private void FightTheMatch()
    {
        new BattleTaps(Game, habits).FightUntil<PVPUI2v2BattleResultUI>();
        thumb.Tap("endBtn");
    }
}

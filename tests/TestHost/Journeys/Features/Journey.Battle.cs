using System.Runtime.CompilerServices;

namespace Yorunami.TestHost;

// The way through a battle.
public sealed partial class Journey
{
    private const double LongestBattle = 400;

    /// <summary>Goes from the home screen into the first wave of a quest, such as "1-2".</summary>
    public void StartQuest(string number)
    {
        GoToStandby(number);
        Tap("StartBattleBtn");
        WaitForControls();
    }

    /// <summary>Starts the game and goes straight into a battle that no screen leads to.</summary>
    /// <param name="setUp">Prepares the battle, with <see cref="BattleSetUp"/>.</param>
    public BattleMain EnterBattle(Action setUp)
    {
        StartAs(Prepared.PastTutorial);
        return LoadBattle(setUp);
    }

    /// <summary>Goes from the home screen straight into a battle that no screen leads to.</summary>
    /// <param name="setUp">Prepares the battle, with <see cref="BattleSetUp"/>.</param>
    public BattleMain LoadBattle(Action setUp)
    {
        DataManage.Player.isOpenAutomaticBattle = true;
        setUp();
        SceneConstant.sceneController.Load(SceneEnum.Battle, EMTipsType.GAME_STORY);
        return WaitFor<BattleMain>();
    }

    /// <summary>Waits until the titles are over and the HUD is up.</summary>
    public void WaitForControls() => WaitUntil(() => Find<HudControls>() is { group.Alpha: 1 });

    public void TapUnit(BattleHero unit) => TapAt(Camera.Main!.WorldToScreen(unit.Figure.PointOf("chest")).AsVector2());

    /// <summary>Lets the battle run until a component of this type is on the screen, and returns that component.</summary>
    public T FightUntil<T>() where T : class
    {
        for (var second = 0.0; second < LongestBattle && Find<T>() == null; second += 0.1) Wait(0.1);
        return WaitFor<T>(seconds: 1);
    }

    /// <summary>
    /// Lets the battle run, with enemies whom one blow defeats, until a component of this type is on the screen. Returns that
    /// component.
    /// </summary>
    public T RoutUntil<T>() where T : class
    {
        RoutUntil(() => Find<T>() != null, typeof(T).Name);
        return Find<T>()!;
    }

    /// <summary>Lets the battle run, with enemies whom one blow defeats, until the condition holds.</summary>
    public void RoutUntil(Func<bool> isSo, [CallerArgumentExpression(nameof(isSo))] string what = "")
    {
        WaitUntil(() =>
        {
            if (isSo()) return true;

            WeakenEnemies();
            return false;
        }, LongestBattle, what);
    }

    public void FellTheHeroes()
    {
        var battle = BattleManage.GetInstance()!;
        battle.battleContext.frendTroops.ForEach(hero => hero.AddHP(-hero.hp));
        battle.Queue!.EndIfDecided();
    }

    private static void WeakenEnemies()
    {
        if (BattleManage.GetInstance() is not { Queue: not null, gamePause: false } battle) return;

        foreach (var enemy in battle.battleContext.enemyTroops)
        {
            if (enemy.hp > 1) enemy.AddHP(1 - enemy.hp);
        }
    }
}

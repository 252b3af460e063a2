using System.Runtime.CompilerServices;

namespace Yorunami.TestHost;

// The way through a battle.
public sealed partial class Journey
{
    private const double LongestBattle = 400;

    /// <summary>From the home screen into the first wave of a quest, such as "1-2".</summary>
    public void StartQuest(string number)
    {
        GoToStandby(number);
        Tap("StartBattleBtn");
        WaitForControls();
    }

    /// <summary>From the first frame into a battle that no screen leads to.</summary>
    /// <param name="setUp">Describes it, with <see cref="BattleSetUp"/>.</param>
    public BattleMain EnterBattle(Action setUp)
    {
        StartAs(Prepared.PastTutorial);
        return LoadBattle(setUp);
    }

    /// <summary>The same from the home screen.</summary>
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

    /// <summary>Lets the battle run until it has brought such a component onto the screen.</summary>
    public T FightUntil<T>() where T : class
    {
        for (var second = 0.0; second < LongestBattle && Find<T>() == null; second += 0.1) Wait(0.1);
        return WaitFor<T>(seconds: 1);
    }

    /// <summary>Every enemy goes at the first blow, until such a component has come onto the screen.</summary>
    public T RoutUntil<T>() where T : class
    {
        RoutUntil(() => Find<T>() != null, typeof(T).Name);
        return Find<T>()!;
    }

    /// <summary>The same until something is so.</summary>
    public void RoutUntil(Func<bool> isSo, [CallerArgumentExpression(nameof(isSo))] string what = "") =>
        WaitUntil(() =>
        {
            if (isSo()) return true;
            if (BattleManage.GetInstance() is { Queue: not null, gamePause: false } battle)
                battle.battleContext.enemyTroops.FindAll(enemy => enemy.hp > 1).ForEach(enemy => enemy.AddHP(1 - enemy.hp));
            return false;
        }, LongestBattle, what);

    public void FellTheHeroes()
    {
        var battle = BattleManage.GetInstance()!;
        battle.battleContext.frendTroops.ForEach(hero => hero.AddHP(-hero.hp));
        battle.Queue!.CheckOutcome();
    }
}

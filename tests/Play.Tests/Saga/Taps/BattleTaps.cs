namespace Yorunami.Play.Tests;

/// <summary>In a battle: switches on the automatic mode and the speed where it has them, and fires the union skill.</summary>
internal sealed class BattleTaps(Journey game, Habits habits)
{
    private const double LongestBattle = 1200;

    private string? DueButton => BattleManage.GetInstance() switch
    {
        null or { gamePause: true } or { isCombination: true } => null,
        { battleOperationMode: not EBattleOperationMode.AUTOMATIC_MODE } when game.CanTap("AutoBtn") => "AutoBtn",
        var battle when battle.saveGameSpeed != habits.BattleSpeed && game.CanTap("SpeedBtn") => "SpeedBtn",
        _ when game.Find<BattleCombinedSkillItem>() is { ready.ActiveSelf: true } && game.CanTap("item0") => "item0",
        _ => null,
    };

    /// <summary>From the tap that starts it, until such a component is on the screen.</summary>
    public void FightUntil<T>() where T : class => FightUntil(() => game.Find<T>() != null);

    public void FightUntil(Func<bool> isOver)
    {
        for (var end = Clock.RealTime + LongestBattle; !isOver();)
        {
            if (Clock.RealTime > end) throw game.Failure("The battle does not end");
            if (DueButton is { } button) game.TapAtOnce(button);
            var glance = Clock.RealTime + 0.3;
            game.WaitUntil(() => Clock.RealTime >= glance);
        }
    }
}

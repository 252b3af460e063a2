namespace Yorunami.Play.Tests;

/// <summary>
/// Plays a battle by taps: switches on the automatic mode and the speed if the battle has them, and fires the union skill.
/// </summary>
internal sealed class BattleTaps(Journey game, Habits habits)
{
    private const double LongestBattle = 1200;

    // The button that the player would press now, or null.
    private string? DueButton
    {
        get
        {
            var battle = BattleManage.GetInstance();
            if (battle is null or { gamePause: true } or { isCombination: true }) return null;

            var isAutomatic = battle.battleOperationMode == EBattleOperationMode.AUTOMATIC_MODE;
            if (!isAutomatic && game.CanTap("AutoBtn")) return "AutoBtn";
            if (battle.saveGameSpeed != habits.BattleSpeed && game.CanTap("SpeedBtn")) return "SpeedBtn";

            var isUnionReady = game.Find<BattleCombinedSkillItem>() is { ready.ActiveSelf: true };
            return isUnionReady && game.CanTap("item0") ? "item0" : null;
        }
    }

    /// <summary>Plays from the tap that starts the battle until such a component is on the screen.</summary>
    public void FightUntil<T>() where T : class => FightUntil(() => game.Find<T>() != null);

    public void FightUntil(Func<bool> isOver)
    {
        var end = Clock.RealTime + LongestBattle;
        while (!isOver())
        {
            if (Clock.RealTime > end) throw game.Failure("The battle does not end");
            if (DueButton is { } button) game.TapAtOnce(button);
            var glance = Clock.RealTime + 0.3;
            game.WaitUntil(() => Clock.RealTime >= glance);
        }
    }
}

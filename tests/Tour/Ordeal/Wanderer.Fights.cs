namespace Yorunami.Tour;

// Fights that the ordeal interrupts.
internal sealed partial class Wanderer
{
    private const double LongestFight = 400;

    /// <summary>
    /// Starts a quest from the home screen and fights for a while. If the player lacks something for it, that is only noted.
    /// </summary>
    public void BeginFight()
    {
        try
        {
            game.StartQuest("5-4");
            game.PlayAlong();
            game.Wait(random.Next(20));
        }
        catch (InvalidOperationException obstacle)
        {
            Lines.Add($"fights not on offer: {obstacle.Message.Split('\n')[0]}");
        }
    }

    /// <summary>Waits until the fight has ended by itself.</summary>
    public void EndFight()
    {
        var skills = BattleManage.GetInstance()?.battleContext.frendTroops.SelectMany(unit => unit.UnitSkillList()) ?? [];
        if (skills.Any(skill => skill.nowCDTime > skill.maxCDTime))
            throw game.Failure("A skill rests for longer than it takes to cool down");

        game.WaitUntil(() => BattleManage.GetInstance() is not { isGameOver: false }, LongestFight);
        Lines.Add($"fights ended: under a clock that was turned, at {Clock.RealTime:0.00}");
    }
}

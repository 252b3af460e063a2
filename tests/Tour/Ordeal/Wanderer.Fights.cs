namespace Yorunami.Tour;

// A fight for its own sake.
internal sealed partial class Wanderer
{
    private const double LongestFight = 400;

    /// <summary>From home, if the player has what it takes.</summary>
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

    public void EndFight()
    {
        if (BattleManage.GetInstance()?.battleContext.frendTroops.SelectMany(unit => unit.UnitSkillList()) is { } skills
            && skills.Any(skill => skill.nowCDTime > skill.maxCDTime))
        {
            throw game.Failure("A skill rests for longer than it takes to cool down");
        }

        game.WaitUntil(() => BattleManage.GetInstance() is not { isGameOver: false }, LongestFight);
        Lines.Add($"fights ended: under a clock that was turned, at {Clock.RealTime:0.00}");
    }
}

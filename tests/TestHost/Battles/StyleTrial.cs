namespace Yorunami.TestHost;

/// <summary>What became of the same fights, led in one style.</summary>
/// <param name="Seconds">Of the player's time, on average.</param>
/// <param name="HpLeft">In per cent, on average; a defeat leaves none.</param>
/// <param name="RaidDamage">On average; 0 in a quest.</param>
public sealed record StyleTrial(int Wins, double Seconds, double HpLeft, double RaidDamage)
{
    /// <param name="opponent">A quest's or a raid boss's master id.</param>
    /// <param name="speed">0, 1 or 2, for one, one and a half and twice the speed.</param>
    /// <param name="team">Makes it anew for each fight.</param>
    public static StyleTrial Of(
        HeadlessHost host, PlayStyle style, int speed, int fights, int opponent, Func<List<UserUnitData>> team)
    {
        var (start, results) = (host.StartDate, new List<StyleTrial>());
        for (var seed = 1; seed <= fights; seed++)
        {
            // The seeds of actions are taken from the clock.
            host.StartDate = start.AddMinutes(seed).AddSeconds(-Clock.RealTime);
            Chance.Seed(seed);
            var raid = MasterDataManage.GetMasterData<MRaidBoss>(opponent) is { } boss
                ? BattleSetUp.Raid(opponent, boss.mEnemy.hp, team())
                : null;
            if (raid is null) BattleSetUp.Quest(opponent, team(), seed);

            using var battle = new HeadlessBattle(host);
            battle.Begin().Manager.GameSpeedUp(speed);
            var isWon = battle.Play(style);
            results.Add(new(isWon ? 1 : 0, battle.Seconds, isWon ? battle.HpLeft : 0, raid?.hitHp ?? 0));
        }

        host.StartDate = start;
        return new(results.Sum(each => each.Wins), results.Average(each => each.Seconds),
            results.Average(each => each.HpLeft), results.Average(each => each.RaidDamage));
    }
}

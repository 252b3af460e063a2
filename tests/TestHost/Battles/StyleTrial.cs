namespace Yorunami.TestHost;

/// <summary>The results of a series of fights against one opponent, all led in the same <see cref="PlayStyle"/>.</summary>
/// <param name="Seconds">How long a fight takes the player, on average.</param>
/// <param name="HpLeft">The heroes' HP at the end in per cent, on average. A defeat counts as 0.</param>
/// <param name="RaidDamage">The damage to the raid boss, on average, or 0 in a quest.</param>
public sealed record StyleTrial(int Wins, double Seconds, double HpLeft, double RaidDamage)
{
    /// <summary>Plays a series of fights and returns their results.</summary>
    /// <param name="opponent">The master id of a quest or of a raid boss.</param>
    /// <param name="speed">0, 1 or 2, for one, one and a half and twice the speed.</param>
    /// <param name="team">Makes the team. It is called for each fight.</param>
    public static StyleTrial Of(
        HeadlessHost host, PlayStyle style, int speed, int fights, int opponent, Func<List<UserUnitData>> team)
    {
        var start = host.StartDate;
        var results = new List<StyleTrial>();
        for (var seed = 1; seed <= fights; seed++)
        {
            // The seeds of actions are taken from the clock, so each fight has to begin at its own fixed time.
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
        return new StyleTrial(
            Wins: results.Sum(each => each.Wins),
            Seconds: results.Average(each => each.Seconds),
            HpLeft: results.Average(each => each.HpLeft),
            RaidDamage: results.Average(each => each.RaidDamage));
    }
}

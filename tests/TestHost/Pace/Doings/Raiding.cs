using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>
/// Takes part in raids: joins a guild, calls it to every boss that the player finds, fights a little, and takes the rewards.
/// </summary>
internal sealed class Raiding(Seat seat)
{
    private const int BossesAPage = 10;

    // The number of the day of each fight so far.
    private readonly List<int> daysOfFights = [];

    private int GuildId => seat.Consult((Guilds guilds) => guilds.GuildIdOf(seat.Me.Id));

    // The bosses that the player sees on the raid's wall. Those whom they have found themselves come first.
    private List<Boss> Wall =>
        [
            .. Present(GuildId).Where(boss => seat.Get<RaidSecrets>().Shows(seat.Me.Id, boss))
                .OrderBy(boss => boss.Finder != seat.Me.Id),
        ];

    public void LookAtTheWall()
    {
        if (!Unlocks.IsOpen(seat.Me, Unlock.Raid)) return;
        if (GuildId == 0) JoinGuild();
        if (GuildId == 0) return;

        if (Wall.Find(boss => !boss.IsCalled) is { } found) seat.Do(new Wish.CallForHelp(found.Id));
        var fightsToday = daysOfFights.Count(day => day == seat.Diary.Day);
        if (fightsToday < seat.Habits.RaidFights && Wall.Find(CanPayFor) is { } next)
        {
            daysOfFights.Add(seat.Diary.Day);
            seat.Use(hands => hands.Fight(next));
        }

        TakeRewards();
    }

    private void JoinGuild()
    {
        var guild = seat.Consult((Guilds guilds) => guilds.FindByName(seat.Habits.Guild));
        if (guild is not null) seat.Do(new Wish.Join(guild));
    }

    private void TakeRewards()
    {
        while (seat.Consult((Bosses bosses) => bosses.WaitingFor(seat.Me.Id, skip: 0, BossesAPage)) is [_, ..] calmed)
            seat.Do(new Wish.CollectForBosses(calmed));

        var points = seat.Consult((RaidScores scores) => scores.PointsOf(seat.Me.Id));
        var reached = seat.Get<RaidTables>().PointRewards.Where(row => row.Value.Points <= points).Select(row => row.Key);
        foreach (var id in reached.Except(RaidRewards.RewardsCollectedForPoints(seat.Me)))
            seat.Do(new Wish.ClaimRaidPoints(id));
    }

    private List<Boss> Present(int guildId) => seat.Consult((Bosses bosses) => bosses.Present(guildId));

    private bool CanPayFor(Boss boss) => seat.Consult((Raids raids) => raids.CostFor(seat.Me.Id, boss))
        <= seat.Consult((Energies energies) => energies.PointsOf(seat.Me, EnergyKind.Raid));
}

using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Joins a guild, calls it to every boss that they find, fights a little, and takes what that brings.</summary>
internal sealed class Raiding(Seat seat)
{
    private const int BossesAPage = 10;

    private readonly List<int> daysOfFights = [];

    private int GuildId => seat.Consult((Guilds guilds) => guilds.GuildIdOf(seat.Me.Id));

    /// <summary>Their own first.</summary>
    private List<Boss> Wall =>
        [
            .. Present(GuildId).Where(boss => seat.Get<RaidSecrets>().Shows(seat.Me.Id, boss))
                .OrderBy(boss => boss.Finder != seat.Me.Id),
        ];

    public void LookAtTheWall()
    {
        if (!Unlocks.IsOpen(seat.Me, Unlock.Raid) || !IsInAGuild()) return;
        if (Wall.Find(boss => !boss.IsCalled) is { } found) seat.Do(new Wish.CallForHelp(found.Id));
        if (daysOfFights.Count(day => day == seat.Diary.Day) < seat.Habits.RaidFights && Wall.Find(CanPayFor) is { } next)
        {
            daysOfFights.Add(seat.Diary.Day);
            seat.Use(hands => hands.Fight(next));
        }

        TakeRewards();
    }

    private bool IsInAGuild()
    {
        if (GuildId == 0 && seat.Consult((Guilds guilds) => guilds.FindByName(seat.Habits.Guild)) is { } guild)
            seat.Do(new Wish.Join(guild));
        return GuildId != 0;
    }

    private void TakeRewards()
    {
        while (seat.Consult((Bosses bosses) => bosses.WaitingFor(seat.Me.Id, skip: 0, BossesAPage)) is [_, ..] calmed)
            seat.Do(new Wish.CollectForBosses(calmed));

        var points = seat.Consult((RaidScores scores) => scores.PointsOf(seat.Me.Id));
        var reached = seat.Get<RaidTables>().PointRewards.Where(row => row.Value.Points <= points).Select(row => row.Key);
        foreach (var id in reached.Except(RaidRewards.ClaimedBy(seat.Me)))
            seat.Do(new Wish.ClaimRaidPoints(id));
    }

    private List<Boss> Present(int guildId) => seat.Consult((Bosses bosses) => bosses.Present(guildId));

    private bool CanPayFor(Boss boss) => seat.Consult((Raids raids) => raids.CostFor(seat.Me.Id, boss))
        <= seat.Consult((Energies energies) => energies.PointsOf(seat.Me, EnergyKind.Raid));
}

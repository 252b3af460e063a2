namespace Yorunami.Server;

/// <summary>
/// A townsperson answers a guild's call for help and fights a boss. For a while they leave the last blow to a person who is
/// connected, and they never take it from somebody who is fighting the boss. The deed's subject is the boss.
/// </summary>
[Stored("raid-fight")]
internal sealed class MatesFight(
    Raids raids, Bosses bosses, RaidMates mates, PlayerStore players, Cards cards, Energies energies, Agenda agenda,
    GameClock clock, Dice dice) : Deed
{
    private const int MostFightsOfAMate = 3;
    private const int SpreadPercent = 25;

    private static readonly TimeSpan LastBlowWaits = TimeSpan.FromMinutes(5);

    public override TimeSpan Patience => Visit.LongestDelay;

    /// <summary>The damage that a team of that level deals in one fight. For a person's team this is an estimate.</summary>
    public static int DamageOf(int level, BossKind kind)
    {
        if (!kind.IsRare) return 300 * level;

        // A rare boss takes less damage: 600 instead of 3,000 at level 10, and 16,600 instead of 27,000 at level 90.
        return 400 + 2 * level * level;
    }

    public override void Run(Appointment appointment)
    {
        var boss = bosses.Find((int)appointment.Subject);
        if (boss is null || !boss.IsThere(clock.Now)) return;

        // If nobody can fight now, the townspeople leave this boss alone from now on.
        var mate = NextMate(boss);
        if (mate is null) return;

        // If the weakest person can deal the last blow, all others can.
        var weakestPerson = mates.ConnectedPersonsIn(boss.Guild).Select(cards.Get).MinBy(card => card.TeamLevel);

        var hpToLeave = HpToLeave(weakestPerson, boss);
        var percent = dice.Between(100 - SpreadPercent, 100 + SpreadPercent);
        var blow = DamageOf(mate.Level, raids.KindOf(boss)) * percent / 100;
        var mostDamage = Math.Max(0, boss.Hp - hpToLeave);
        var damage = Math.Min(blow, mostDamage);
        if (damage > 0) Fight(mate, boss, damage);

        var isReadyForLastBlow = damage == mostDamage;
        if (weakestPerson is not null && boss.SparedUntil == 0 && isReadyForLastBlow) Spare(boss.Id, mate, weakestPerson);

        if (damage < boss.Hp) agenda.Book<MatesFight>(mates.DrawNextArrival(), subject: boss.Id);
    }

    private Townsperson? NextMate(Boss boss)
    {
        // Whoever has fought this boss least comes first. Between equals, chance decides.
        var willing = mates.AwakeIn(boss.Guild)
            .Select(mate => (Mate: mate, Fights: bosses.ContributionOf(boss, mate.Id).Begun))
            .Where(each => each.Fights < MostFightsOfAMate)
            .OrderBy(each => each.Fights).ThenBy(_ => dice.Between(0, 999));
        foreach (var (mate, _) in willing)
        {
            var penlights = energies.PointsOf(players.Get(mate.Id), EnergyKind.Raid);
            if (penlights >= raids.CostFor(mate.Id, boss)) return mate;
        }

        return null;
    }

    private int HpToLeave(Card? person, Boss boss)
    {
        // The boss is spared for some minutes, which begin when it has few HP left. Until then, SparedUntil is 0.
        var isSparingOver = boss.SparedUntil != 0 && clock.Now >= boss.SparedUntil;

        // A boss that is spared for a person keeps half of the damage that this person deals in one fight.
        if (person is not null && !isSparingOver) return Math.Max(DamageOf(person.TeamLevel, raids.KindOf(boss)) / 2, 1);

        // Whoever is fighting the boss now must find it alive at the end of the fight.
        return bosses.IsBeingFought(boss) ? 1 : 0;
    }

    private void Fight(Townsperson mate, Boss boss, int damage)
    {
        var answersCall = Player.IsPerson(boss.Finder) && bosses.ContributionOf(boss, mate.Id).Begun == 0;
        if (answersCall) mates.Say("coming", boss.Guild, boss, mate, cards.Get(boss.Finder).Name);
        raids.Begin(players.Get(mate.Id), boss);
        raids.Strike(mate.Id, boss, damage, began: clock.Now);
    }

    private void Spare(int bossId, Townsperson mate, Card person)
    {
        // The fight may just have changed the boss in the store.
        var hurt = bosses.Find(bossId)!;
        var boss = bosses.Store(hurt with { SparedUntil = clock.After(LastBlowWaits) });
        mates.Say("nearly", boss.Guild, boss, mate, person.Name);
    }
}

namespace Yorunami.Server;

/// <summary>
/// The next awake mate answers the call for a boss, the subject. They leave the last blow to a person who is there, for a while,
/// and never take it from one who is fighting.
/// </summary>
[Stored("raid-fight")]
internal sealed class MatesFight(
    Raids raids, Bosses bosses, RaidMates mates, PlayerStore players, Cards cards, Energies energies, Agenda agenda,
    GameClock clock, Dice dice) : Deed
{
    private const int MostFights = 3, Spread = 25;

    private static readonly TimeSpan Sparing = TimeSpan.FromMinutes(5);

    public override TimeSpan Patience => Visit.Staleness;

    /// <summary>What a band of that level deals in one fight.</summary>
    public static int DamageOf(int strength, BossKind kind) => kind.IsRare ? 400 + 2 * strength * strength : 300 * strength;

    public override void Run(Appointment appointment)
    {
        if (bosses.Find((int)appointment.Subject) is not { } boss || !boss.IsThere(clock.Now) || NextMate(boss) is not { } mate)
            return;
        var person = mates.PersonsIn(boss.Guild).Select(cards.Get).MinBy(card => card.TeamLevel);
        var rest = RestFor(person, boss);
        var blow = DamageOf(mate.Strength, raids.KindOf(boss)) * dice.Between(100 - Spread, 100 + Spread) / 100;
        var damage = Math.Min(blow, boss.Hp - rest);
        if (damage > 0) Fight(mate, boss, damage);
        if (person is not null && boss.SparedUntil == 0 && boss.Hp - damage <= rest) Spare(boss.Id, mate, person);
        if (damage < boss.Hp) agenda.Book<MatesFight>(mates.NextArrival, subject: boss.Id);
    }

    // Who has fought it least comes first.
    private Townsperson? NextMate(Boss boss) => mates.AwakeIn(boss.Guild)
        .Select(mate => (Mate: mate, Fights: bosses.BlowOf(boss, mate.Id).Begun))
        .Where(each => each.Fights < MostFights)
        .OrderBy(each => (each.Fights, dice.Between(0, 999)))
        .Select(each => each.Mate)
        .FirstOrDefault(mate => energies.PointsOf(players.Get(mate.Id), EnergyKind.Raid) >= raids.CostFor(mate.Id, boss));

    private int RestFor(Card? person, Boss boss)
    {
        var isSpared = person is not null && (boss.SparedUntil == 0 || clock.Now < boss.SparedUntil);
        return isSpared ? Math.Max(DamageOf(person!.TeamLevel, raids.KindOf(boss)) / 2, 1) : bosses.IsBeingFought(boss) ? 1 : 0;
    }

    private void Fight(Townsperson mate, Boss boss, int damage)
    {
        if (Player.IsPerson(boss.Finder) && bosses.BlowOf(boss, mate.Id).Begun == 0)
            mates.Say("coming", boss.Guild, boss, mate, cards.Get(boss.Finder).Name);
        raids.Begin(players.Get(mate.Id), boss);
        raids.Strike(mate.Id, boss, damage, began: clock.Now);
    }

    private void Spare(int bossId, Townsperson mate, Card person)
    {
        var boss = bosses.Store(bosses.Find(bossId)! with { SparedUntil = clock.After(Sparing) });
        mates.Say("nearly", boss.Guild, boss, mate, person.Name);
    }
}

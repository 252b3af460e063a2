namespace Yorunami.Server;

/// <summary>A boss's life, for persons and townspeople alike: found, called, fought, calmed.</summary>
internal sealed class Raids(
    Bosses bosses, RaidTables tables, RaidScores scores, RaidSecrets secrets, Guilds guilds, Energies energies,
    Features features, GameClock clock, Dice dice)
{
    private const int RareOneIn = 8, WeightOfTheWeeks = 2, FeverRate = 2;

    /// <summary>Beyond a fight's own length: loading, pauses, the report.</summary>
    private static readonly TimeSpan FightSlack = TimeSpan.FromMinutes(3);

    public BossKind KindOf(Boss boss) => tables.Kinds[boss.Kind];

    /// <exception cref="Refusal">The player is in none.</exception>
    public int GuildOf(int playerId) =>
        guilds.GuildIdOf(playerId) is > 0 and var id ? id : throw new Refusal(ApiInfoCode.NoGuildToRaid);

    public bool HasFoundThisWeek(int playerId) => bosses.AnyFoundBy(playerId);

    /// <summary>A member may have one boss at a time.</summary>
    public bool CanFind(int playerId) => guilds.GuildIdOf(playerId) is > 0 and var guild
        && clock.Now < RaidWeek.FindingEndOf(clock.Now)
        && !bosses.Present(guild).Exists(boss => boss.Finder == playerId);

    /// <param name="kind">Chance picks one unless it is named.</param>
    public Boss Find(int finderId, BossKind? kind = null)
    {
        Refusal.Unless(CanFind(finderId), ApiInfoCode.NotOpen);
        kind ??= DrawKind(GuildOf(finderId));
        scores.Credit(finderId, kind.Finding.Points * RateAt(clock.Now));
        return bosses.Add(GuildOf(finderId), finderId, kind);
    }

    /// <summary>A boss that the player can fight now.</summary>
    public Boss Reachable(int playerId, int bossId)
    {
        var guild = GuildOf(playerId);
        var boss = bosses.Find(bossId);
        Refusal.Unless(boss is { IsCalmed: false } && boss.Guild == guild && secrets.Shows(playerId, boss), ApiInfoCode.NoSuchBoss);
        Refusal.Unless(boss.IsThere(clock.Now), ApiInfoCode.BossFled);
        return boss;
    }

    /// <summary>A second call changes nothing.</summary>
    public void CallForHelp(int finderId, int bossId)
    {
        var boss = Reachable(finderId, bossId);
        Refusal.Unless(boss.Finder == finderId, ApiInfoCode.BadRequest);
        if (boss.IsCalled) return;
        boss = bosses.Store(boss with { IsCalled = true });
        foreach (var watcher in features.With<IRaidWatcher>()) watcher.OnCalled(boss);
    }

    /// <summary>The first fight against another's boss is free.</summary>
    public int CostFor(int playerId, Boss boss) =>
        boss.Finder != playerId && bosses.BlowOf(boss, playerId).Begun == 0 ? 0 : KindOf(boss).Cost;

    /// <returns>The penlights that it took.</returns>
    public int Begin(Player fighter, Boss boss)
    {
        var cost = CostFor(fighter.Id, boss);
        if (cost > 0) energies.Spend(fighter, EnergyKind.Raid, cost);
        bosses.NoteBegun(boss, fighter.Id, clock.After(TimeSpan.FromSeconds(KindOf(boss).Seconds) + FightSlack));
        return cost;
    }

    /// <summary>
    /// Ends a fight that has been begun. The HP left decide who calms the boss; who comes too late, after another or after its
    /// flight, has still attacked it. Who gives up before the first blow has not.
    /// </summary>
    /// <param name="damage">It is paid for whole, though others may have left the boss less meanwhile.</param>
    public RaidCredit Strike(int fighterId, Boss boss, int damage, long began)
    {
        if (damage == 0 && !boss.IsCalmed)
        {
            bosses.NoteGivenUp(boss.Id, fighterId);
            return RaidCredit.None;
        }

        var (kind, rate) = (KindOf(boss), Math.Max(RateAt(began), RateAt(clock.Now)));
        var dealt = Math.Min(damage, boss.Hp);
        var calms = boss.IsThere(clock.Now) && dealt == boss.Hp;
        var points = damage + kind.Attacking.Points + (calms ? kind.Calming.Points : 0);
        var credit = new RaidCredit(points * rate, calms ? kind.GuildPoints * rate : 0, IsDoubled: rate > 1);
        bosses.NoteReported(boss, fighterId, dealt);
        scores.Credit(fighterId, credit.Personal);
        if (calms) Calm(boss with { Rate = rate }, fighterId, credit.Guild);
        else if (dealt > 0 && boss.IsThere(clock.Now)) Hurt(boss, dealt);
        return credit;
    }

    private static int RateAt(long time) => RaidWeek.IsFever(time) ? FeverRate : 1;

    private void Hurt(Boss boss, int damage)
    {
        boss = bosses.Store(boss with { Hp = boss.Hp - damage });
        foreach (var watcher in features.With<IRaidWatcher>()) watcher.OnHurt(boss);
    }

    private void Calm(Boss boss, int killerId, int guildPoints)
    {
        boss = bosses.Store(boss with { Hp = 0, Killer = killerId, Ends = clock.Now });
        if (guilds.Find(boss.Guild) is not null) scores.CreditGuild(boss.Guild, guildPoints);
        foreach (var watcher in features.With<IRaidWatcher>()) watcher.OnCalmed(boss);
    }

    // Of the common ones, one has its week.
    private BossKind DrawKind(int guild)
    {
        var members = guilds.MemberIdsOf(guild);
        var known = tables.Kinds.Values.Where(kind => members.TrueForAll(member => secrets.MayKnow(member, kind)))
            .OrderBy(kind => kind.Id).ToLookup(kind => kind.IsRare);
        var kinds = known[dice.OneIn(RareOneIn) && known.Contains(true)].ToList();
        var ofTheWeek = kinds[GameCalendar.RotationOf(clock.Now) % kinds.Count];
        return dice.Draw(kinds, kind => kind == ofTheWeek ? WeightOfTheWeeks : 1);
    }
}

namespace Yorunami.Server;

internal sealed class Raids(
    Bosses bosses, RaidTables tables, RaidScores scores, RaidSecrets secrets, Guilds guilds, Energies energies,
    Features features, GameClock clock, Dice dice)
{
    // In each week, one common and one rare kind come twice as often as the others.
    private const int BossesPerRareOne = 8, WeightOfTheWeek = 2;

    private const int FeverFactor = 2;

    // How much longer than its own length a fight may take, with loading, pauses and the report.
    private static readonly TimeSpan FightSlack = TimeSpan.FromMinutes(3);

    public BossKind KindOf(Boss boss) => tables.Kinds[boss.Kind];

    public int RequireGuild(int playerId)
    {
        var id = guilds.GuildIdOf(playerId);
        return id != 0 ? id : throw new Refusal(ApiInfoCode.NoGuildToRaid);
    }

    public bool HasFoundThisWeek(int playerId) => bosses.AnyFoundBy(playerId);

    /// <summary>Each member of a guild may have one boss at a time.</summary>
    public bool CanFind(int playerId)
    {
        var guild = guilds.GuildIdOf(playerId);
        if (guild == 0 || clock.Now >= RaidWeek.FindingEndOf(clock.Now)) return false;

        return !bosses.Present(guild).Exists(boss => boss.Finder == playerId);
    }

    /// <param name="kind">The kind of boss, or null to leave it to chance.</param>
    public Boss Discover(int finderId, BossKind? kind = null)
    {
        Refusal.Unless(CanFind(finderId), ApiInfoCode.NotNow);
        var guild = RequireGuild(finderId);
        kind ??= DrawKind(guild);
        scores.Credit(finderId, kind.Finding.Points * RateAt(clock.Now));
        return bosses.Add(guild, finderId, kind);
    }

    public Boss RequireReachable(int playerId, int bossId)
    {
        var guild = RequireGuild(playerId);
        var boss = bosses.Find(bossId);
        Refusal.Unless(boss is { IsCalmed: false } && boss.Guild == guild, ApiInfoCode.NoSuchBoss);
        Refusal.Unless(secrets.Shows(playerId, boss), ApiInfoCode.NoSuchBoss);
        Refusal.Unless(boss.IsThere(clock.Now), ApiInfoCode.BossFled);
        return boss;
    }

    public void CallForHelp(int finderId, int bossId)
    {
        var boss = RequireReachable(finderId, bossId);
        Refusal.Unless(boss.Finder == finderId, ApiInfoCode.BadRequest);
        if (boss.IsCalled) return;

        boss = bosses.Store(boss with { IsCalled = true });
        foreach (var watcher in features.With<IRaidWatcher>()) watcher.OnCalled(boss);
    }

    public int CostFor(int playerId, Boss boss)
    {
        var helpsForTheFirstTime = boss.Finder != playerId && bosses.ContributionOf(boss, playerId).Begun == 0;
        return helpsForTheFirstTime ? 0 : KindOf(boss).Cost;
    }

    /// <summary>Returns how many penlights the player has paid.</summary>
    public int Begin(Player fighter, Boss boss)
    {
        var cost = CostFor(fighter.Id, boss);
        if (cost > 0) energies.Spend(fighter, EnergyKind.Raid, cost);
        bosses.NoteBegun(boss, fighter.Id, until: clock.After(TimeSpan.FromSeconds(KindOf(boss).Seconds) + FightSlack));
        return cost;
    }

    /// <summary>
    /// Ends a fight, takes its damage from the boss's HP, and returns the points that it has brought. A player who comes too
    /// late, because the boss was calmed or has fled meanwhile, gets all points but those for calming it. A player who has given
    /// up before the first blow gets nothing.
    /// </summary>
    /// <param name="damage">
    /// The damage that the player's client has counted. All of it brings points, even if others have left
    /// the boss fewer HP meanwhile.
    /// </param>
    /// <param name="began">When the fight began. Points are doubled if there was a fever at its start or at its end.</param>
    public RaidCredit Strike(int fighterId, Boss boss, int damage, long began)
    {
        // Without damage, the player has given up. But if others have calmed the boss before the first blow, the fight counts.
        if (damage == 0 && !boss.IsCalmed)
        {
            bosses.NoteGivenUp(boss.Id, fighterId);
            return RaidCredit.None;
        }

        var kind = KindOf(boss);
        var rate = Math.Max(RateAt(began), RateAt(clock.Now));
        var dealt = Math.Min(damage, boss.Hp);
        var isThere = boss.IsThere(clock.Now);
        var calms = isThere && dealt == boss.Hp;
        var points = damage + kind.Attacking.Points + (calms ? kind.Calming.Points : 0);
        var credit = new RaidCredit(points * rate, calms ? kind.GuildPoints * rate : 0, IsDoubled: rate > 1);
        bosses.NoteReported(boss, fighterId, dealt);
        scores.Credit(fighterId, credit.Personal);
        if (calms)
        {
            // The boss keeps the rate. In the list of past bosses, clients compute from it how many points the guild has got.
            Calm(boss with { Rate = rate }, fighterId, credit.Guild);
        }
        else if (isThere && dealt > 0)
        {
            Hurt(boss, dealt);
        }

        return credit;
    }

    private static int RateAt(long time) => RaidWeek.IsFever(time) ? FeverFactor : 1;

    private void Hurt(Boss boss, int damage)
    {
        boss = bosses.Store(boss with { Hp = boss.Hp - damage });
        foreach (var watcher in features.With<IRaidWatcher>()) watcher.OnHurt(boss);
    }

    private void Calm(Boss boss, int killerId, int guildPoints)
    {
        boss = bosses.Store(boss with { Hp = 0, Killer = killerId, Ends = clock.Now });

        // The guild may have been disbanded during the fight.
        if (guilds.Find(boss.Guild) is not null) scores.CreditGuild(boss.Guild, guildPoints);
        foreach (var watcher in features.With<IRaidWatcher>()) watcher.OnCalmed(boss);
    }

    private BossKind DrawKind(int guild)
    {
        // No boss may give away a part of the story that a member has yet to read.
        var members = guilds.MemberIdsOf(guild);
        var allowed = tables.Kinds.Values.Where(kind => members.TrueForAll(member => secrets.MayKnow(member, kind)))
            .OrderBy(kind => kind.Id).ToList();
        var isRare = dice.OneIn(BossesPerRareOne) && allowed.Exists(kind => kind.IsRare);
        var kinds = allowed.FindAll(kind => kind.IsRare == isRare);
        var ofTheWeek = kinds[GameCalendar.RotationOf(clock.Now) % kinds.Count];
        return dice.Draw(kinds, kind => kind == ofTheWeek ? WeightOfTheWeek : 1);
    }
}

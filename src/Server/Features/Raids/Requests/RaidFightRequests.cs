namespace Yorunami.Server;

internal sealed class RaidFightRequests(
    Raids raids, Bosses bosses, Fights fights, Economy economy, Energies energies, Merits merits, PlayerStore players, Dice dice)
    : Feature, IQuestWatcher, IFightKeeper, IGuildWatcher
{
    private const int VictoriesPerBoss = 3;
    private const string BossKey = "foundRecordId";

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.RaidEventHelp, call => raids.CallForHelp(call.PlayerId, call.Int(BossKey)));
        routes.Add(ApiPaths.RaidCheckFirstFight, TellWhetherItCostsNothing);
        routes.Add(ApiPaths.RaidEventFight, Begin);
        routes.Add(ApiPaths.RaidVictory, Report);
        routes.Add(ApiPaths.RaidDefeat, Report);
        routes.Add(ApiPaths.RaidEnentBuyRaidEn, Refill);
    }

    public void OnQuestWon(Player player, JsonObject battleEnd)
    {
        if (!Unlocks.IsOpen(player, Unlock.Raid) || !raids.CanFind(player.Id)) return;

        // A member's first victory of the week always finds a boss.
        if (raids.HasFoundThisWeek(player.Id) && !dice.OneIn(VictoriesPerBoss)) return;

        var boss = raids.Discover(player.Id);

        // The client's "raidBossId" is the id of the kind. The boss itself is its "found record".
        battleEnd["raidBossId"] = boss.Kind;
        battleEnd[BossKey] = $"{boss.Id}";
        battleEnd["raidBossEndTime"] = boss.Ends;
    }

    // A player without a guild can't report a fight. So when a player leaves the guild, an open fight is called off and costs
    // nothing. The fights of townspeople are never open, because they end at once.
    public void OnLeft(Guild guild, int playerId)
    {
        if (Player.IsPerson(playerId)) CallOff(players.Get(playerId));
    }

    public EndedFight? CallOff(Player player)
    {
        if (player.Find<RunningRaid>() is not { } fight) return null;

        player.Set<RunningRaid>(null);
        energies.Add(player, EnergyKind.Raid, fight.Paid);
        bosses.NoteCalledOff(fight.BossId, player.Id);
        return new(EnergyKind.Raid, bosses.Find(fight.BossId)?.Kind ?? 0, fight.Paid);
    }

    // The client asks this before a fight. If the boss has fled, the player is told so only when they start it.
    private void TellWhetherItCostsNothing(Call call)
    {
        var boss = bosses.Find(call.Int(BossKey));
        var isOfOwnGuild = boss is not null && boss.Guild == raids.RequireGuild(call.PlayerId);
        call.Answer["result"] = isOfOwnGuild && raids.CostFor(call.PlayerId, boss!) == 0;
    }

    private void Begin(Call call)
    {
        Unlocks.Require(call.Player, Unlock.Raid);
        var boss = raids.RequireReachable(call.PlayerId, call.Int(BossKey));
        fights.Begin(call);
        var paid = raids.Begin(call.Player, boss);
        call.Player.Set(new RunningRaid { BossId = boss.Id, Paid = paid, BossHp = boss.Hp, Began = call.Now });
    }

    // Victory and defeat are reported in the same way, because only the damage counts.
    private void Report(Call call)
    {
        var damage = call.Int("damageAmount", 0, int.MaxValue);
        raids.RequireGuild(call.PlayerId);
        var fight = Fights.End<RunningRaid>(call);
        if (bosses.Find(fight.BossId) is not { } boss)
        {
            // The week has ended during the fight, and with it all of its bosses.
            energies.Add(call.Player, EnergyKind.Raid, fight.Paid);
            call.AnswerWith(ApiInfoCode.RaidOver);
            return;
        }

        // A fight brings points even if the boss has fled meanwhile. The reply then has the points, and a code that tells the
        // player that the boss has fled.
        var hasFled = !boss.IsCalmed && !boss.IsThere(call.Now);

        // No fight can deal more damage than the HP that the boss had at the fight's start. Older versions didn't store these HP.
        var mostDamage = fight.BossHp ?? boss.Hp;
        var credit = raids.Strike(call.PlayerId, boss, Math.Min(damage, mostDamage), fight.Began);
        if (credit != RaidCredit.None) merits.Record(call.Player, Merit.RaidFought);

        var hpLeft = bosses.Find(boss.Id)!.Hp;
        call.Answer["result"] = new JsonObject
        {
            ["totalPersonalPt"] = credit.Personal, ["societyPt"] = credit.Guild, ["isFever"] = credit.IsDoubled,
            ["remainderBlood"] = hpLeft,
        };
        if (hasFled) call.AnswerWith(ApiInfoCode.BossFled);
    }

    private void Refill(Call call)
    {
        Unlocks.Require(call.Player, Unlock.Raid);
        raids.RequireGuild(call.PlayerId);
        economy.Refill(call.Player, EnergyKind.Raid);
    }
}

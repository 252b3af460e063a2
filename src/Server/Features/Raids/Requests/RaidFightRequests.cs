namespace Yorunami.Server;

/// <summary>From the find after a quest to the report of a fight.</summary>
internal sealed class RaidFightRequests(
    Raids raids, Bosses bosses, Fights fights, Economy economy, Energies energies, Merits merits, PlayerStore players, Dice dice)
    : Feature, IQuestWatcher, IFightKeeper, IGuildWatcher
{
    private const int FoundOneIn = 3;
    private const string BossKey = "foundRecordId";

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.RaidEventHelp, call => raids.CallForHelp(call.PlayerId, call.Int(BossKey)));
        routes.Add(ApiPaths.RaidCheckFirstFight, TellWhetherFree);
        routes.Add(ApiPaths.RaidEventFight, Begin);
        routes.Add(ApiPaths.RaidVictory, Report);
        routes.Add(ApiPaths.RaidDefeat, Report);
        routes.Add(ApiPaths.RaidEnentBuyRaidEn, Refill);
    }

    /// <summary>A member's first victory of the week always finds one.</summary>
    public void OnQuestWon(Player player, JsonObject battleEnd)
    {
        if (!Unlocks.IsOpen(player, Unlock.Raid) || !raids.CanFind(player.Id)) return;
        if (raids.HasFoundThisWeek(player.Id) && !dice.OneIn(FoundOneIn)) return;
        var boss = raids.Find(player.Id);
        (battleEnd["raidBossId"], battleEnd[BossKey], battleEnd["raidBossEndTime"]) = (boss.Kind, $"{boss.Id}", boss.Ends);
    }

    /// <summary>Nobody can report a fight without a guild, so it ends with the membership, and has cost nothing.</summary>
    public void OnLeft(Guild guild, int playerId)
    {
        if (Player.IsPerson(playerId) && players.Get(playerId) is var player) CallOff(player);
    }

    public EndedFight? CallOff(Player player)
    {
        if (player.Find<RunningRaid>() is not { } fight) return null;
        player.Set<RunningRaid>(null);
        energies.Add(player, EnergyKind.Raid, fight.Paid);
        bosses.NoteCalledOff(fight.BossId, player.Id);
        return new(EnergyKind.Raid, bosses.Find(fight.BossId)?.Kind ?? 0, fight.Paid);
    }

    // That the boss has gone is told when the fight is asked for, by a box that also closes the standby screen.
    private void TellWhetherFree(Call call) => call.Answer["result"] =
        bosses.Find(call.Int(BossKey)) is { } boss && boss.Guild == raids.GuildOf(call.PlayerId)
            && raids.CostFor(call.PlayerId, boss) == 0;

    private void Begin(Call call)
    {
        Unlocks.Require(call.Player, Unlock.Raid);
        var boss = raids.Reachable(call.PlayerId, call.Int(BossKey));
        fights.Begin(call);
        var paid = raids.Begin(call.Player, boss);
        call.Player.Set(new RunningRaid { BossId = boss.Id, Paid = paid, BossHp = boss.Hp, Began = call.Now });
    }

    // Victory or defeat is the client's view. Of all that it sends, only the damage is believed.
    private void Report(Call call)
    {
        var damage = call.Int("damageAmount", 0, int.MaxValue);
        _ = raids.GuildOf(call.PlayerId); // The fight has ended with the membership.
        var fight = Fights.End<RunningRaid>(call);
        if (bosses.Find(fight.BossId) is not { } boss)
        {
            energies.Add(call.Player, EnergyKind.Raid, fight.Paid);
            call.AnswerWith(ApiInfoCode.RaidOver);
            return;
        }

        var credit = raids.Strike(call.PlayerId, boss, Math.Min(damage, fight.BossHp ?? boss.Hp), fight.Began);
        if (credit != RaidCredit.None) merits.Record(call.Player, Merit.RaidFought);
        call.Answer["result"] = new JsonObject
        {
            ["totalPersonalPt"] = credit.Personal, ["societyPt"] = credit.Guild, ["isFever"] = credit.IsDoubled,
            ["remainderBlood"] = bosses.Find(boss.Id)!.Hp,
        };
        if (!boss.IsCalmed && !boss.IsThere(call.Now)) call.AnswerWith(ApiInfoCode.BossFled);
    }

    private void Refill(Call call)
    {
        Unlocks.Require(call.Player, Unlock.Raid);
        _ = raids.GuildOf(call.PlayerId); // Nobody else has a use for them.
        economy.Refill(call.Player, EnergyKind.Raid);
    }
}

/*
 * Fights one quest from start to result: the server's reply to the start request supplies the
 * waves, a headless battle plays them with the band's members, and the outcome goes into the diary
 * and back to the server. The battle's length is measured and charged to the seat's time. Battle
 * data passes through static client state, so the steps of a fight have to stay in this order.
 */
using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Starts a quest, plays the server's waves in automatic mode, and reports how it went. Never revives.</summary>
internal sealed class Fighting(Seat seat, Band band, HeadlessHost host)
{
    /// <returns>Whether it was won.</returns>
    public bool Fight(Quest quest)
    {
        BattleSetUp.Quest(Start(quest).Answer["quest"]!, [.. band.Members.Select(Fighter)]);

        // The seeds of actions are taken from the clock.
        host.StartDate += seat.Time.UtcDateTime - host.UtcNow;
        // Lives until the method returns, because the report still reads the battle's Hud after
        // the play.
        using var battle = new HeadlessBattle(host);
        battle.Begin().Manager.GameSpeedUp(seat.Habits.BattleSpeed);
        var isWon = battle.Play();
        seat.Spend(TimeSpan.FromSeconds(Math.Round(battle.Seconds)));

        // Comes before the report, so the rank and gold in the diary are those from before the
        // result is sent.
        Note(quest, isWon, battle.Seconds);
        Report(quest, isWon, battle.Hud.fitSkillNum);
        return isWon;
    }

    private Reply Start(Quest quest)
    {
        // The ids go out in the band's order, which also decides each fighter's place.
        var (questId, units) = (quest.Id, string.Join(',', band.Members.Select(member => member.Id)));
        if (quest.Kind != QuestKind.Dungeon)
            return seat.Do(ApiPaths.BATTLE_START_NPC, new { questId, units, difficulty = (int)quest.Kind });

        var dungeonType = seat.Get<QuestTables>().Dungeons[quest.Group].Kind;
        return seat.Do(ApiPaths.BATTLE_START_SPECIAL, new { questId, units, dungeonType });
    }

    private void Report(Quest quest, bool isWon, int fitSkillNum)
    {
        var path = quest.Kind == QuestKind.Dungeon
            ? isWon ? ApiPaths.BATTLE_VICTORY_SPECIAL : ApiPaths.BATTLE_DEFEAT_SPECIAL
            : isWon ? ApiPaths.BATTLE_VICTORY_NPC : ApiPaths.BATTLE_DEFEAT_NPC;
        // Each kill becomes "step:index", so kills 0 and 1 of step 0 are sent as "0:0,0:1".
        // Without kills the text is empty.
        var kills = BattleData.GetInstance().battleKillEnemys.Select(kill => $"{kill.stepPageIndex}:{kill.killIndex}");
        seat.Do(path, new { killDetail = string.Join(',', kills), fitSkillNum }, seat.Habits.AroundABattle);
    }

    /// <summary>
    /// Places count from 1, while the index passed in counts from 0. A disc that names this unit
    /// must have a slot, or reading its value throws.
    /// </summary>
    private UserUnitData Fighter(OwnedUnit member, int place) => UserUnitData.Create(new BattleUnitData
    {
        playerId = DataManage.Player.playerId,
        unitId = member.Id,
        unitMId = member.MasterId,
        lv = member.Level,
        unitPos = place + 1,
        mDiscs =
        [
            .. seat.Me.Discs.Where(disc => disc.UnitId == member.Id).Select(disc => new DiscData
            {
                discId = disc.Id, mDiscId = disc.MasterId, slotPosition = disc.Slot!.Value, equipedUnitId = member.Id,
            }),
        ],
    });

    private void Note(Quest quest, bool isWon, double seconds)
    {
        var diary = seat.Diary;
        var members = band.Members.Select(member => $"{member.MasterId} ★{seat.FormOf(member).Rarity.Stars} Lv{member.Level}");
        diary.Battles++;
        diary.Defeats += isWon ? 0 : 1;
        diary.Lines.Add($"day {diary.Day}: {quest.Id} {(isWon ? "won" : "LOST")} in {seconds:0} s by {string.Join(", ", members)}; "
            + $"rank {seat.Me.Rank}, {seat.Me.Gold:N0} gold");
    }
}

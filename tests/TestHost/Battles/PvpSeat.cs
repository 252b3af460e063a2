using System.Text.Json.Nodes;

namespace Yorunami.TestHost;

/// <summary>
/// One client of a match, with a player who taps at random. It lives in a <see cref="GameContext"/> of its own, so only texts
/// cross to the <see cref="PvpRelay"/>: a word, a blank, and what goes with it.
/// </summary>
public sealed class PvpSeat
{
    private readonly HeadlessHost host = new();
    private List<UserUnitData> team = [];
    private HeadlessBattle? battle;
    private RecordingChannel channel = null!;
    private string lastState = "";

    public PvpSeat(int playerId)
    {
        BattleSetUp.LoadTables();
        BattleSetUp.LogIn(playerId);
    }

    /// <summary>Picks a team at random.</summary>
    /// <returns>Its team text.</returns>
    public string PickTeam(int seed)
    {
        Chance.Seed(seed);
        var fighters = MasterDataManage.All<MUnit>().Where(unit => unit is { specialType: UnitSpecialType.Ordinary, skillC: not null }).ToList();
        var skillDiscs = MasterDataManage.All<MDisc>().Where(disc => disc.type == EDiscType.ACTIVE_SKILL).ToList();
        team = BattleSetUp.Team(Chance.Range(10, 21), Enumerable.Range(0, Chance.Range(3, 5)).Select(_ => Chance.Pick(fighters).id));
        foreach (var unit in team)
        {
            var disc = new DiscData { equipedUnitId = unit.unitId, slotPosition = 1 };
            disc.setDiscMID(Chance.Pick(skillDiscs).id);
            unit.discDatas = [disc];
        }

        return BattlePVPQuestData.PVPpbm(team);
    }

    /// <summary>The match message has come: the battle scene opens.</summary>
    public void Join(string[] opponents, string? partner)
    {
        battle?.Dispose();
        var message = new JsonArray([.. opponents.Select(text => (JsonNode)text)]);
        var unions = BattleSetUp.UnionSkillsOf(team);
        if (partner is null)
        {
            BattleData.GetInstance().PVPDecode(message, team, new PvpMatchKeys("room", "match"), unions);
        }
        else
        {
            var record = new PVPUserData { redisKey = "room", onlyIdKey = "match" };
            record.Decode(JsonNode.Parse(partner)!.AsObject());
            BattleData.GetInstance().PVPDecode(message, team, record, unions);
        }

        battle = new HeadlessBattle(host, scene => channel = scene.Add<RecordingChannel>());
        lastState = "";
    }

    /// <summary>Takes the server's pushes in and plays one frame.</summary>
    /// <returns>What the client has sent; "state" when a unit's HP or buffs changed, and "over" at the end.</returns>
    public string[] Step(string[] pushes)
    {
        foreach (var push in pushes.Select(push => push.Split(' ', 2)))
        {
            RecordingChannel.Push(push[0], push.ElementAtOrDefault(1) ?? "");
        }

        TapAtRandom(battle!);
        host.Step();
        List<string> said = [.. channel.Sent, .. host.Errors.Select(error => $"error {error}")];
        channel.Sent.Clear();
        host.Errors.Clear();
        if (StateOf(battle!) is var state && state != lastState)
        {
            said.Add("state " + (lastState = state));
        }

        return battle!.IsWon is { } isWon ? [.. said, $"over {isWon}"] : [.. said];
    }

    private static string StateOf(HeadlessBattle battle) => string.Join(' ', battle.Heroes.Concat(battle.Enemies)
        .OrderBy(unit => unit.unitId)
        .Select(unit => $"{unit.unitId}={unit.hp}[{string.Join(',', unit.GetAllBuffs().Select(buff => buff.mAttachBuff.id))}]"));

    private static void TapAtRandom(HeadlessBattle battle)
    {
        if (Chance.Range(0, 20) != 0 || battle.Manager is not { gamePause: false, Queue: { isGameOver: false } queue })
        {
            return;
        }

        var offered = battle.Manager.friendTroops.GetHeros().Where(view => view.isTarget).ToList();
        if (offered.Count > 0)
        {
            HeadlessBattle.Touch(Chance.Pick(offered).mUnitLogic);
        }
        else if (Chance.Range(0, 4) == 0)
        {
            HeadlessBattle.Touch(Chance.Pick(battle.Enemies));
            battle.Manager.FriendUnion?.AddCombinationSkillValue(2);
            battle.FireUnionSkill();
        }
        else if (queue.GetContextHero() is { } hero)
        {
            SkillManager.GetInstance().useSkill(Chance.Range(0, hero.UnitSkillList().Count), SkillIconType.Skill, hero);
        }
    }
}

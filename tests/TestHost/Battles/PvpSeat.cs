using System.Text.Json.Nodes;

namespace Yorunami.TestHost;

/// <summary>
/// One client of a match, with a player who taps at random. It lives in a <see cref="GameContext"/> of its own, so only texts
/// cross to the <see cref="PvpRelay"/>: a word, a blank, and what goes with it.
/// </summary>
public sealed class PvpSeat : IDisposable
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

    public void Dispose() => host.Dispose();

    /// <summary>Picks a team at random.</summary>
    /// <returns>Its team text.</returns>
    public string PickTeam(int seed)
    {
        Chance.Seed(seed);
        team = RandomPlayer.PickTeam(level: Chance.Range(10, 21));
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

        RandomPlayer.Tap(battle!);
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
}

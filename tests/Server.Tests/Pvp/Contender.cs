using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>A person in the lobby, with both connections.</summary>
public sealed class Contender
{
    private readonly TestServer server;

    public Contender(TestServer server, BareClient main, int level = 1)
    {
        (this.server, Main, Pvp) = (server, main, main.Beside());
        server.Change(Id, player =>
        {
            player.Rank = 6;
            player.Units.ForEach(unit => unit.Level = level);
        });
        Report(Presence.InLobby);
    }

    public BareClient Main { get; }

    public BareClient Pvp { get; }

    public int Id => Main.PlayerId;

    public int Leader => (int)Team()["unit_data"]![0]!["unitId"]!;

    /// <summary>The last partner's team, the last match's opponents and its key, as they were pushed.</summary>
    public JsonNode Partner { get; private set; } = null!;

    public List<JsonNode> Rivals { get; private set; } = [];

    public string Key { get; private set; } = "";

    public int PartnerId => (int)Partner["playerId"]!;

    public JsonNode Team(int units = 3) =>
        JsonNode.Parse(server.Read(Id, player => server.Get<PvpProfiles>().Enter(player, units).Text))!;

    public void Report(int status) => Main.Tell(ApiPaths.CHANGE_PLAYER_STATUS, new { status });

    public string FindRival(int hard = 2, JsonNode? team = null) =>
        Pvp.Ask(ApiPaths.PVP_FIND_RIVAL, new { playerId = $"{Id}", hard, pbm = (team ?? Team()).ToJsonString() }).Code;

    public void FindPartner(int units = 3)
    {
        Assert.Equal("000", Pvp.Ask(ApiPaths.PVP_FIND_FRIEND, new { playerId = Id, pbm = Team(units).ToJsonString() }).Code);
        Report(Presence.Matching);
    }

    public void Withdraw() => Pvp.Tell(ApiPaths.PVP_BATTLE_CANCEL_FIND_PARTNER, new { playerId = Id });

    public string Invite(int inviteeId)
    {
        var pbm = Team().ToJsonString();
        var code = Main.Ask(ApiPaths.PVP_INVITER_FRIEND, new { inviterId = Id, inviterName = "にせもの", inviteeId, pbm }).Code;
        Pvp.Tell(ApiPaths.PVP_INVITER_FRIEND_PVPSERVICE, new { inviterId = Id, pbm });
        Report(code == "000" ? Presence.Inviting : Presence.InLobby);
        return code;
    }

    public string Accept(int inviterId) =>
        Pvp.Ask(ApiPaths.PVP_RESPONSE_INVITE_PVPSERVICE, new { inviterId, inviteeId = Id, pbm = Team().ToJsonString() }).Code;

    public void FindRivals()
    {
        Heard();
        Pvp.Tell(ApiPaths.PVP_FIND_TEAM_MEMBER_FREE, new { playerIdOne = Id, playerIdTwo = PartnerId });
    }

    public void Say(string path) => Pvp.Tell(path, new { playerId = Id, redisKey = Key });

    public string Command(int owner, params int[] attacker)
    {
        var battleInstruct = System.Text.Json.JsonSerializer.Serialize(new { attacker, randomSeed = -5, playerId = owner });
        Assert.Equal("000", Pvp.Ask(ApiPaths.PVP_BATTLE_COMMAND, new { senderId = Id, redisKey = Key, battleInstruct }).Code);
        return $"Command {battleInstruct}";
    }

    public Reply End(bool isWin, bool isDraw = false) => Main.Ask(ApiPaths.PVP_BATTLE_END, new
    {
        playerId = $"{Id}",
        battleInfo = new JsonObject { ["pvbId"] = Key, ["isWin"] = isWin ? 1 : 0 }.ToJsonString(),
        fitSkillNum = 2,
        isDraw = isDraw ? true : (bool?)null,
    });

    /// <summary>The pushes since the last call, by name; commands and escapes with their content.</summary>
    public List<string> Heard() => Pvp.TakePushes().ConvertAll(push =>
    {
        var (type, content) = ((PvpPushType)(int)push["type"]!, (string?)push["content"] ?? "");
        if (type is PvpPushType.PartnerFound or PvpPushType.InvitationAccepted) Partner = JsonNode.Parse(content)!;
        if (type is PvpPushType.RivalFound or PvpPushType.RivalsFound)
        {
            Rivals = [.. JsonNode.Parse(content)!.AsArray().Select(text => JsonNode.Parse((string)text!)!)];
            Assert.Equal(Key = (string)push["redisKey"]!, (string)push["onlyIdKey"]!);
        }

        return type is PvpPushType.Command or PvpPushType.Escape ? $"{type} {content}" : $"{type}";
    });
}

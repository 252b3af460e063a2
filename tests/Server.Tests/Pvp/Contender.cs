using System.Text.Json.Nodes;
using static Yorunami.Protocol.ApiInfoCode;

namespace Yorunami.Server.Tests;

/// <summary>A player in the lobby of the live matches, who can seek, fight and report a match.</summary>
public sealed class Contender
{
    private readonly TestServer server;

    public Contender(TestServer server, BareClient main, int level = 1)
    {
        this.server = server;
        Main = main;
        Pvp = main.Beside();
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

    /// <summary>The team of the last partner, as the server has told it.</summary>
    public JsonNode Partner { get; private set; } = null!;

    /// <summary>The teams of the opponents in the last match, as the server has told them.</summary>
    public List<JsonNode> Rivals { get; private set; } = [];

    /// <summary>The last match's key, which every request about the match names.</summary>
    public string Key { get; private set; } = "";

    public int PartnerId => (int)Partner["playerId"]!;

    /// <summary>The player's team, as a client sends it when it seeks a match.</summary>
    public JsonNode Team(int units = 3) =>
        JsonNode.Parse(server.Read(Id, player => server.Get<PvpProfiles>().EntrantOf(player, units).TeamJson))!;

    /// <summary>Says what the player is doing now, with one of the values of <see cref="Presence"/>.</summary>
    public void Report(int status) => Main.Tell(ApiPaths.CHANGE_PLAYER_STATUS, new { status });

    /// <param name="hard">How strong a townsperson may be, from 1 to 3.</param>
    public string FindRival(int hard = 2, JsonNode? team = null) =>
        Pvp.Ask(ApiPaths.PVP_FIND_RIVAL, new { playerId = $"{Id}", hard, pbm = (team ?? Team()).ToJsonString() }).Code;

    public void FindPartner(int units = 3)
    {
        Assert.Equal(SUCCESS, Pvp.Ask(ApiPaths.PVP_FIND_FRIEND, new { playerId = Id, pbm = Team(units).ToJsonString() }).Code);
        Report(Presence.Matching);
    }

    /// <summary>Leaves the search, the pair or the match.</summary>
    public void Withdraw() => Pvp.Tell(ApiPaths.PVP_BATTLE_CANCEL_FIND_PARTNER, new { playerId = Id });

    /// <summary>Invites a player to be the partner. The name in the request is forged, and must not be passed on.</summary>
    public string Invite(int inviteeId)
    {
        var pbm = Team().ToJsonString();
        var code = Main.Ask(ApiPaths.PVP_INVITER_FRIEND, new { inviterId = Id, inviterName = "にせもの", inviteeId, pbm }).Code;
        Pvp.Tell(ApiPaths.PVP_INVITER_FRIEND_PVPSERVICE, new { inviterId = Id, pbm });
        Report(code == SUCCESS ? Presence.Inviting : Presence.InLobby);
        return code;
    }

    public string Accept(int inviterId) =>
        Pvp.Ask(ApiPaths.PVP_RESPONSE_INVITE_PVPSERVICE, new { inviterId, inviteeId = Id, pbm = Team().ToJsonString() }).Code;

    public void FindRivals()
    {
        Heard();
        Pvp.Tell(ApiPaths.PVP_FIND_TEAM_MEMBER_FREE, new { playerIdOne = Id, playerIdTwo = PartnerId });
    }

    /// <summary>Sends a word about the match, such as that the player is ready.</summary>
    public void Say(string path) => Pvp.Tell(path, new { playerId = Id, redisKey = Key });

    /// <summary>Gives a battle command for units of this owner.</summary>
    /// <returns>What the others should hear, in the form of <see cref="Heard"/>.</returns>
    public string Command(int owner, params int[] attacker)
    {
        var battleInstruct = System.Text.Json.JsonSerializer.Serialize(new { attacker, randomSeed = -5, playerId = owner });
        Assert.Equal(SUCCESS, Pvp.Ask(ApiPaths.PVP_BATTLE_COMMAND, new { senderId = Id, redisKey = Key, battleInstruct }).Code);
        return $"Command {battleInstruct}";
    }

    /// <param name="game">The game that reports it, if the player has started another one since.</param>
    public Reply End(bool isWin, bool isDraw = false, BareClient? game = null) => (game ?? Main).Ask(ApiPaths.PVP_BATTLE_END, new
    {
        playerId = $"{Id}",
        battleInfo = new JsonObject { ["pvbId"] = Key, ["isWin"] = isWin ? 1 : 0 }.ToJsonString(),
        fitSkillNum = 2,
        isDraw = isDraw ? true : (bool?)null,
    });

    /// <summary>
    /// Takes the pushes that have come since the last call, and remembers the partner and the rivals whom they name.
    /// </summary>
    /// <returns>The names of the pushes; for commands and escapes also their content.</returns>
    public List<string> Heard() => Pvp.TakePushes().ConvertAll(push =>
    {
        var type = (PvpPushType)(int)push["type"]!;
        var content = (string?)push["content"] ?? "";
        if (type is PvpPushType.PartnerFound or PvpPushType.InvitationAccepted) Partner = JsonNode.Parse(content)!;
        if (type is PvpPushType.RivalFound or PvpPushType.RivalsFound)
        {
            Rivals = [.. JsonNode.Parse(content)!.AsArray().Select(text => JsonNode.Parse((string)text!)!)];
            Key = (string)push["redisKey"]!;
            Assert.Equal(Key, (string)push["onlyIdKey"]!);
        }

        return type is PvpPushType.Command or PvpPushType.Escape ? $"{type} {content}" : $"{type}";
    });
}

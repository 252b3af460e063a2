/*
 * Stands between one simulated client and the server, and turns the texts of the seat into
 * requests and the server's pushes into texts for the seat. Search must come first in each match,
 * because it opens the match's connection and resets the state that the frames work on. PlayFrame
 * then runs once per frame: pushes go into one delayed queue, the seat is stepped at its own pace,
 * and what it says goes through the other queue before it becomes a request or a note in Seen. A
 * match is over for this person when they have failed, or when the result is known and no report
 * is pending.
 */
using System.Text.Json.Nodes;
using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>A person in a <see cref="PvpTrial"/>, with their <see cref="PvpSeat"/> and its slow line to the server.</summary>
internal sealed class TrialPerson : IDisposable
{
    // The frames between two pauses. After many pauses in a row, the server would throw the client out for keeping the others
    // waiting.
    private const int ShortestPlay = 60 * 5, LongestPlay = 60 * 15;

    // In frames after the beginning of the match.
    private const int LatestFailure = 60 * 30;

    private readonly TestServer server;
    private readonly PvpConditions conditions;
    private readonly BareClient main;
    private readonly PvpSeat seat;
    private BareClient pvp = null!;
    /// <summary>
    /// The trial hands the same generator to all persons in a match, so adding, removing or
    /// reordering a draw changes the course of the whole match for that seed.
    /// </summary>
    private Random jitter = new();
    private DelayedMessages up = null!, down = null!;
    /// <summary>
    /// The partner's text stays null in a duel. The key is null until rivals are found, and the
    /// seat isn't stepped before that.
    /// </summary>
    private string? partner, redisKey;
    private int pace, lastFrame, nextFrame, nextPause;
    private int? failsAt;
    private bool hasFailed, hasFinished;

    // The report of the match's result, until the server has recorded it.
    private object? report;

    public TrialPerson(TestServer server, string name, PvpConditions conditions, bool isDrawn)
    {
        this.server = server;
        this.conditions = conditions;
        main = new BareClient(server);
        // Joins before the seat is made, because the seat logs in under the player id that this
        // connection holds.
        main.Join(name);
        seat = new PvpSeat(Id, name, isDrawn);
    }

    public int Id => main.PlayerId;

    /// <summary>Whether this person quits or freezes early in each match.</summary>
    public bool IsUnreliable { get; init; }

    /// <summary>Whether the match has yet to end for this person.</summary>
    public bool IsAwaited => !hasFailed && (Seen.IsWon is null || report is not null);

    /// <summary>
    /// Each search puts a new object here, so the results that earlier matches returned stay as
    /// they were.
    /// </summary>
    public SeenMatch Seen { get; private set; } = new();

    public void Search(bool isDuel, Random chance)
    {
        BeginAnew(chance);

        var pbm = seat.PickTeam(jitter.Next());
        server.Change(Id, player => GiveTeam(player, JsonNode.Parse(pbm)!["unit_data"]!.AsArray()));
        main.Tell(ApiPaths.CHANGE_PLAYER_STATUS, new { status = (int)PlayerStatus.ONLINE_PVP_MATCHING });
        var path = isDuel ? ApiPaths.PVP_FIND_RIVAL : ApiPaths.PVP_FIND_FRIEND;
        pvp.Demand(path, new { playerId = Id, hard = jitter.Next(1, 4), pbm });
        nextPause = jitter.Next(LongestPlay);
    }

    public void PlayFrame(int frame)
    {
        // A failure that falls due after the client has sent "finish" is ignored. Otherwise half
        // of the failures close the connection, and the rest leave it open but silent.
        if (frame == failsAt && !hasFinished)
        {
            hasFailed = true;
            if (jitter.Next(2) == 0) HangUp();
        }

        if (hasFailed) return;
        // Pushes are taken before the client's frame and its words are carried after it, so a
        // message with a delay of 0 gets through within the same frame.
        pvp.TakePushes().ForEach(push => Take(push, frame));
        if (frame == nextFrame) PlayClientFrame(frame);
        foreach (var said in up.Receive(frame)) Carry(said.Split(' ', 2));
        if (report is not null) Report();
    }

    public void HangUp()
    {
        // The trial hangs up on everyone after a match, including a person who has already quit.
        if (pvp.IsOpen) pvp.Dispose();
    }

    public void Dispose() => seat.Dispose();

    // The server refuses a team with units that the player doesn't own.
    private static void GiveTeam(Player player, JsonArray units)
    {
        player.Teams.Clear();
        player.Units.Clear();
        player.Discs.Clear();
        foreach (var unit in units)
        {
            var id = (int)unit!["unitId"]!;
            player.Units.Add(new OwnedUnit { Id = id, MasterId = (int)unit["mUnitId"]!, Level = (int)unit["lv"]! });
            player.Discs.AddRange(unit["discs"]!.AsArray().Select(disc => new OwnedDisc
            {
                Id = (int)disc!["discId"]!, MasterId = (int)disc["mDiscId"]!, Created = 0,
                UnitId = id, Slot = (int)disc["slotPosition"]!,
            }));
        }

        player.Rank = PvpSeat.Rank;
        player.IconUrl = "";
        // Needs at least one unit in the team.
        player.MainUnitId = player.Units[0].Id;
    }

    private void BeginAnew(Random chance)
    {
        jitter = chance;
        Seen = new SeenMatch();
        pvp = main.Beside();
        partner = null;
        redisKey = null;
        report = null;
        failsAt = null;
        hasFailed = false;
        hasFinished = false;
        pace = jitter.Next(conditions.SlowestPace) + 1;
        lastFrame = -1;
        nextFrame = 0;
        up = new DelayedMessages(jitter, conditions.LongestDelay);
        down = new DelayedMessages(jitter, conditions.LongestDelay);
    }

    private void PlayClientFrame(int frame)
    {
        if (redisKey is not null)
        {
            // The step lasts as long as the frames since the last one, pauses included. With a
            // pace of 3 and a pause of 60, a pause that begins at frame 300 leads to a step of 63
            // frames at frame 363.
            foreach (var said in seat.Step(down.Receive(frame), frame - lastFrame)) up.Send(said, frame);
        }

        // Also moves on while no match is found, so that the first step doesn't make up for the
        // whole wait.
        lastFrame = frame;
        nextFrame = frame + pace;
        if (frame < nextPause) return;

        nextFrame += conditions.Pause;
        nextPause = nextFrame + jitter.Next(ShortestPlay, LongestPlay);
    }

    private int ChooseFailure(int begin)
    {
        var failsAtOnce = jitter.Next(4) == 0;
        // The failure is at least one frame ahead, because this frame's check has already run. For
        // a match that begins at frame 100, a quarter of the failures come at 101 and the others
        // anywhere from 101 to 1900.
        return begin + 1 + (failsAtOnce ? 0 : jitter.Next(LatestFailure));
    }

    private void Take(JsonNode push, int frame)
    {
        var content = (string?)push["content"] ?? "";
        switch ((PvpPushType)(int)push["type"]!)
        {
            case PvpPushType.PartnerFound:
                // Kept for joining the battle, which needs the partner's record once the rivals
                // are found.
                partner = content;
                var playerIdTwo = (int)JsonNode.Parse(content)!["playerId"]!;
                pvp.Tell(ApiPaths.PVP_FIND_TEAM_MEMBER_FREE, new { playerIdOne = Id, playerIdTwo });
                break;
            case PvpPushType.RivalFound or PvpPushType.RivalsFound:
                redisKey = (string)push["redisKey"]!;
                if (IsUnreliable) failsAt = ChooseFailure(frame);
                seat.Join([.. JsonNode.Parse(content)!.AsArray().Select(text => (string)text!)], partner);
                break;
            case PvpPushType.AllReady:
                down.Send(EngineEventType.PVP_BATTLE_IS_READY, frame);
                break;
            case PvpPushType.Turn:
                down.Send(EngineEventType.PVP_BATTLE_TURN, frame);
                break;
            case PvpPushType.Command:
                down.Send($"{EngineEventType.PVP_BATTLE_COMMAND} {content}", frame);
                break;
            // When nobody is meant to fail, an escape falls through to the last case and counts as
            // an error.
            case PvpPushType.Escape when conditions.IsLastUnreliable:
                Seen.Escapes++;
                down.Send($"{EngineEventType.PVP_BATTLE_ESCAPE} {content}", frame);
                break;
            case var other:
                Seen.Errors.Add($"{other} {content}");
                break;
        }
    }

    /// <summary>
    /// Splitting at the first space only keeps the spaces within the details. A text that matches
    /// no pattern here is dropped.
    /// </summary>
    private void Carry(string[] said)
    {
        switch (said)
        {
            case ["ready", _]:
                Tell(ApiPaths.PVP_READY);
                break;
            case ["turn"]:
                Tell(ApiPaths.PVP_BATTLE_ADD_BATTLE_QUEUE);
                break;
            case ["drop"]:
                Tell(ApiPaths.PVP_SEND_DEATH_STATUS);
                break;
            case ["finish"]:
                hasFinished = true;
                Tell(ApiPaths.PVP_BATTLE_FINISH);
                break;
            case ["command", var battleInstruct]:
                // Counted when the command reaches the server's end of the line, so one still
                // under way when the person fails is left out.
                Seen.CountCommand(battleInstruct, Id);
                pvp.Demand(ApiPaths.PVP_BATTLE_COMMAND, new { senderId = Id, redisKey, battleInstruct });
                break;
            case ["state", var state]:
                Seen.States.Add(state);
                break;
            case ["error", var error]:
                Seen.Errors.Add(error);
                break;
            case ["end", var end]:
                Seen.End = end;
                break;
            case ["over", var isWon]:
                End(bool.Parse(isWon));
                break;
        }
    }

    private void Tell(string path) => pvp.Tell(path, new { playerId = Id, redisKey });

    private void End(bool isWon)
    {
        Seen.IsWon = isWon;
        var battleInfo = new JsonObject { ["pvbId"] = redisKey, ["isWin"] = isWon ? 1 : 0 }.ToJsonString();
        // Only a match with a partner is reported. After a duel nothing is pending, so the wait
        // ends at once.
        if (partner is not null) report = new { battleInfo };
    }

    private void Report()
    {
        var code = main.Ask(ApiPaths.PVP_BATTLE_END, report).Code;
        // The report stays pending and is sent again next frame, which also keeps this person
        // awaited. Any other answer ends the attempts, and a refusal is noted as an error.
        if (code == ApiInfoCode.MatchUndecided) return;

        report = null;
        if (code != ApiInfoCode.SUCCESS) Seen.Errors.Add($"The report was refused with {code}");
    }
}

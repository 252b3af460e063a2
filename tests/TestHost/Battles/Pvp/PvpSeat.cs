using System.Text.Json.Nodes;

namespace Yorunami.TestHost;

/// <summary>
/// One client of a PVP match, with a player who taps at random. Its messages are texts: a word for the kind of message, then a
/// space and the details, if there are any.
/// </summary>
public sealed class PvpSeat : IDisposable
{
    public const int Rank = 20;

    private const int Places = 3;

    private readonly HeadlessHost host;
    private readonly List<string> seen = [];
    private readonly bool isDrawn;
    private List<UserUnitData> team = [];
    private HeadlessBattle? battle;
    private RecordingChannel channel = null!;
    private BattleShow? watched;

    public PvpSeat(int playerId, string name, bool isDrawn)
    {
        this.isDrawn = isDrawn;
        using var aside = Host.Interlude();
        host = new HeadlessHost();
        if (isDrawn) BattleTheatre.Open();
        else BattleSetUp.LoadTables();
        BattleSetUp.LogIn(playerId);
        DataManage.Player.name = name;
        DataManage.Player.rank = Rank;
        DataManage.Player.gender = 1;
    }

    public void Dispose() => host.Dispose();

    /// <returns>The team as the text that a search for a match sends.</returns>
    public string PickTeam(int seed)
    {
        using var turn = host.Enter();
        Chance.Seed(seed);
        var picked = RandomPlayer.PickTeam(level: Chance.Range(5, 61));
        var leavesPlaceEmpty = Chance.Range(0, 5) == 0;
        team = [.. picked.Take(leavesPlaceEmpty ? Places - 1 : Places)];
        return BattlePVPQuestData.PVPpbm(team);
    }

    /// <summary>Opens the battle scene, as the client does when the server has announced a match.</summary>
    public void Join(string[] opponents, string? partner)
    {
        using var turn = host.Enter();
        battle?.Dispose();
        if (isDrawn) GameView.TryGetView<PVPUI2v2BattleResultUI>()?.Close();
        host.Step();
        var message = new JsonArray([.. opponents.Select(text => (JsonNode)text)]);
        if (partner is null)
        {
            BattleData.GetInstance().PVPDecode(message, team, new PvpMatchKeys("room", "match"), UnionAutomat.Choose(team));
        }
        else
        {
            var record = PVPUserData.Parse(partner);
            BattleData.GetInstance().PVPDecode(message, team, record, UnionAutomat.Choose([.. team, record.leader!]));
        }

        battle = new HeadlessBattle(host, scene =>
        {
            channel = scene.Add<RecordingChannel>();
            if (isDrawn) scene.Add<DrawnStage>();
        });
        watched = null;
    }

    /// <summary>
    /// Takes in the server's pushes and plays one frame, which lasts as long as this number of ordinary frames.
    /// </summary>
    /// <returns>
    /// What the client has sent, and a "state" for each action that it has computed. The last messages of a match are "end" and
    /// "over".
    /// </returns>
    public string[] Step(string[] pushes, int frames)
    {
        if (battle is not { IsWon: null }) return [];
        using var turn = host.Enter();
        Array.ForEach(pushes, channel.Unread.Enqueue);
        WatchActions(battle);
        RandomPlayer.Tap(battle);
        host.StepAsWindow(frames * HeadlessHost.FrameLength);

        string[] said = [.. channel.Sent, .. seen, .. host.Errors.Select(error => $"error {error}")];
        channel.Sent.Clear();
        seen.Clear();
        host.Errors.Clear();
        return battle.IsWon is { } isWon ? [.. said, $"end {HpOf(battle)}", $"over {isWon}"] : said;
    }

    private static IEnumerable<UnitLogic> UnitsOf(HeadlessBattle battle) =>
        battle.Heroes.Concat(battle.Enemies).OrderBy(unit => unit.unitId);

    private static string HpOf(HeadlessBattle battle) =>
        string.Join(' ', UnitsOf(battle).Select(unit => $"{unit.unitId}={unit.hp}"));

    private static string BuffsOf(HeadlessBattle battle) => string.Join(' ', UnitsOf(battle)
        .Where(unit => !unit.IsDead)
        .Select(unit => $"[{string.Join(',', unit.GetAllBuffs().Select(buff => buff.mAttachBuff.id))}]"));

    private void WatchActions(HeadlessBattle battle)
    {
        if (watched is not null) return;

        watched = battle.Manager.battleShow;
        if (watched is null) return;

        watched.ActionStarted += action => seen.Add($"state {action.Skill.id}: {HpOf(battle)} {BuffsOf(battle)}");
    }
}

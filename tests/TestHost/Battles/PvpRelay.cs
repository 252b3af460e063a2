namespace Yorunami.TestHost;

/// <summary>
/// Plays matches between separate games, stepped together. It does what a PVP server would: waits until all are ready,
/// grants one turn at a time and hands each command to the others.
/// </summary>
/// <param name="longestDelay">Each message takes up to this many frames on its way to the relay, and again from it.</param>
/// <param name="slowestPace">Each client draws only every so many frames, up to this number.</param>
public sealed class PvpRelay(int playerCount, int longestDelay, int slowestPace) : IDisposable
{
    private const int LongestMatchFrames = 60 * 120;

    private readonly List<Client> clients = [.. Enumerable.Range(1, playerCount).Select(playerId => new Client(playerId))];
    private readonly Queue<Client> askingForTurn = new();
    private Client? turnHolder;
    private int readyCount;
    private int frame;

    /// <summary>Plays one match: the first half of the players against the second.</summary>
    /// <returns>What each client saw.</returns>
    public List<PvpRecord> Play(int seed)
    {
        var jitter = new Random(seed);
        var teams = clients.Select((client, seat) => client.PickTeam(seed * playerCount + seat)).ToArray();
        var sides = teams.Chunk(playerCount / 2).ToArray();
        foreach (var (seat, client) in clients.Index())
        {
            var side = seat / sides[0].Length;
            client.Join(sides[1 - side], sides[side].FirstOrDefault(team => team != teams[seat]));
            client.Record = new PvpRecord();
            client.Pace = jitter.Next(slowestPace) + 1;
            (client.Up, client.Down) = (new DelayedMessages(jitter, longestDelay), new DelayedMessages(jitter, longestDelay));
        }

        askingForTurn.Clear();
        (turnHolder, readyCount) = (null, 0);
        for (frame = 0; frame < LongestMatchFrames && clients.Exists(client => client.Record.IsWon is null); frame++)
        {
            GrantTurn();
            clients.ForEach(PlayFrame);
        }

        return clients.ConvertAll(client => client.Record);
    }

    public void Dispose() => clients.ForEach(client => client.Leave());

    private void GrantTurn()
    {
        if (turnHolder is null && askingForTurn.TryDequeue(out turnHolder))
        {
            turnHolder.Down.Send(EngineEventType.PVP_BATTLE_TURN, frame);
        }
    }

    private void PlayFrame(Client client)
    {
        if (frame % client.Pace == 0)
        {
            foreach (var said in client.Step(client.Down.Receive(frame), client.Pace))
            {
                client.Up.Send(said, frame);
            }
        }

        foreach (var said in client.Up.Receive(frame))
        {
            Hear(client, said.Split(' ', 2));
        }
    }

    private void Hear(Client client, string[] said)
    {
        switch (said)
        {
            case ["ready", _] when ++readyCount == playerCount:
                clients.ForEach(other => other.Down.Send(EngineEventType.PVP_BATTLE_IS_READY, frame));
                break;
            case ["turn"]:
                askingForTurn.Enqueue(client);
                break;
            case ["drop"]:
                turnHolder = null;
                break;
            case ["command", var command]:
                turnHolder = null;
                client.Record.Commands.Add(command);
                var push = $"{EngineEventType.PVP_BATTLE_COMMAND} {command}";
                clients.FindAll(other => other != client).ForEach(other => other.Down.Send(push, frame));
                break;
            case ["state", var state]:
                client.Record.States.Add(state);
                break;
            case ["error", var error]:
                client.Record.Errors.Add(error);
                break;
            case ["over", var isWon]:
                client.Record.IsWon = bool.Parse(isWon);
                break;
        }
    }

    private sealed class Client
    {
        public Client(int playerId) => (PickTeam, Join, Step, Leave) = new GameContext().Get(() =>
        {
            var seat = new PvpSeat(playerId);
            Func<string[], int, string[]> step = seat.Step;
            return ((Func<int, string>)seat.PickTeam, (Action<string[], string?>)seat.Join, step, (Action)seat.Dispose);
        });

        public Func<int, string> PickTeam { get; }
        public Action<string[], string?> Join { get; }
        public Func<string[], int, string[]> Step { get; }
        public Action Leave { get; }
        public int Pace { get; set; }
        public DelayedMessages Up { get; set; } = null!;
        public DelayedMessages Down { get; set; } = null!;
        public PvpRecord Record { get; set; } = new();
    }
}

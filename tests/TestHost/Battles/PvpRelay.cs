namespace Yorunami.TestHost;

/// <summary>
/// Plays matches between separate games, stepped together. It does what a PVP server would: waits until all are ready,
/// grants one turn at a time and hands each command to the others, without delay.
/// </summary>
public sealed class PvpRelay(int playerCount) : IDisposable
{
    private const int LongestMatchFrames = 60 * 120;

    private readonly List<Client> clients = [.. Enumerable.Range(1, playerCount).Select(playerId => new Client(playerId))];
    private readonly Queue<Client> askingForTurn = new();
    private Client? turnHolder;
    private int readyCount;

    /// <summary>Plays one match: the first half of the players against the second.</summary>
    /// <returns>What each client saw.</returns>
    public List<PvpRecord> Play(int seed)
    {
        var teams = clients.Select((client, seat) => client.PickTeam(seed * playerCount + seat)).ToArray();
        var sides = teams.Chunk(playerCount / 2).ToArray();
        foreach (var (seat, client) in clients.Index())
        {
            var side = seat / sides[0].Length;
            client.Join(sides[1 - side], sides[side].FirstOrDefault(team => team != teams[seat]));
            client.Record = new PvpRecord();
            client.Inbox.Clear();
        }

        askingForTurn.Clear();
        (turnHolder, readyCount) = (null, 0);
        for (var frame = 0; frame < LongestMatchFrames && clients.Exists(client => client.Record.IsWon is null); frame++)
        {
            PlayFrame(frame);
        }

        return clients.ConvertAll(client => client.Record);
    }

    public void Dispose() => clients.ForEach(client => client.Leave());

    private void PlayFrame(int frame)
    {
        if (readyCount == playerCount)
        {
            readyCount = 0;
            clients.ForEach(client => client.Inbox.Add(EngineEventType.PVP_BATTLE_IS_READY));
        }

        if (turnHolder is null && askingForTurn.TryDequeue(out turnHolder))
        {
            turnHolder.Inbox.Add(EngineEventType.PVP_BATTLE_TURN);
        }

        // Who has the turn goes first, so that its command runs on the others in the same frame.
        foreach (var client in clients.OrderBy(client => client != turnHolder).ToList())
        {
            string[] pushes = [.. client.Inbox];
            client.Inbox.Clear();
            foreach (var said in client.Step(pushes))
            {
                Hear(client, said.Split(' ', 2), frame);
            }
        }
    }

    private void Hear(Client client, string[] said, int frame)
    {
        switch (said)
        {
            case ["ready", _]:
                readyCount++;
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
                clients.FindAll(other => other != client).ForEach(other => other.Inbox.Add(push));
                break;
            case ["state", var state]:
                client.Record.States.Add($"frame {frame}: {state}");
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
            return ((Func<int, string>)seat.PickTeam, (Action<string[], string?>)seat.Join, (Func<string[], string[]>)seat.Step,
                (Action)seat.Dispose);
        });

        public Func<int, string> PickTeam { get; }

        public Action<string[], string?> Join { get; }

        public Func<string[], string[]> Step { get; }

        public Action Leave { get; }

        public List<string> Inbox { get; } = [];

        public PvpRecord Record { get; set; } = new();
    }
}

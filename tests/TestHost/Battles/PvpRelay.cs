/*
 * Runs a match on one frame counter. Play deals out teams and resets the match state; then in each
 * frame GrantTurn hands out the turn, and PlayFrame steps a client that is due and passes whatever
 * has arrived from it to Hear. Messages travel through two delayed queues per client, Up to the
 * relay and Down to the client. The clients outlive a match, so Play can be called again with
 * another seed until Dispose.
 */
namespace Yorunami.TestHost;

/// <summary>
/// Plays matches between separate games, stepped together. It does what a PVP server would: waits until all are ready,
/// grants one turn at a time and hands each command to the others.
/// </summary>
public sealed class PvpRelay(int playerCount, PvpConditions conditions) : IDisposable
{
    /// <summary>
    /// A match still undecided after 9000 frames ends anyway and leaves IsWon null for whoever has
    /// not reported a result.
    /// </summary>
    private const int LongestMatchFrames = 60 * 150, FramesBetweenPauses = 60 * 10;

    private readonly List<Client> clients =
        [.. Enumerable.Range(1, playerCount).Select(id => new Client(id, isDrawn: id == 1 && conditions.IsFirstDrawn))];

    private readonly Queue<Client> askingForTurn = new();
    private Random jitter = new();
    private Client? turnHolder;
    private int readyCount;
    private int frame;

    /// <summary>Plays one match: the first half of the players against the second.</summary>
    /// <returns>What each client saw.</returns>
    public List<PvpRecord> Play(int seed)
    {
        jitter = new Random(seed);
        // Consecutive seeds never share a team seed: with four players, seed 3 gives 12 to 15 and
        // seed 4 gives 16 to 19.
        var teams = clients.Select((client, seat) => client.PickTeam(seed * playerCount + seat)).ToArray();
        var sides = teams.Chunk(playerCount / 2).ToArray();
        foreach (var (seat, client) in clients.Index())
        {
            // With four players, seats 0 and 1 form side 0, seats 2 and 3 side 1. In a match of
            // two, nobody else is on the side, so the partner is null.
            var side = seat / sides[0].Length;
            client.Join(sides[1 - side], sides[side].FirstOrDefault(team => team != teams[seat]));
            client.Record = new PvpRecord();
            (client.Pace, client.LastFrame, client.NextFrame) = (jitter.Next(conditions.SlowestPace) + 1, -1, 0);
            client.Up = new DelayedMessages(jitter, conditions.LongestDelay);
            client.Down = new DelayedMessages(jitter, conditions.LongestDelay);
        }

        askingForTurn.Clear();
        (turnHolder, readyCount) = (null, 0);
        for (frame = 0; frame < LongestMatchFrames && clients.Exists(client => client.Record.IsWon is null); frame++)
        {
            // Comes before the clients' frame, so a request heard in this frame is granted in the
            // next one at the earliest.
            GrantTurn();
            clients.ForEach(PlayFrame);
        }

        return clients.ConvertAll(client => client.Record);
    }

    public void Dispose() => clients.ForEach(client => client.Leave());

    private void GrantTurn()
    {
        // On an empty queue TryDequeue sets the holder to null, so the turn stays free.
        if (turnHolder is null && askingForTurn.TryDequeue(out turnHolder))
        {
            turnHolder.Down.Send(EngineEventType.PVP_BATTLE_TURN, frame);
        }
    }

    private void PlayFrame(Client client)
    {
        if (frame == client.NextFrame)
        {
            // The second argument is the number of frames since the last step: at pace 3 without
            // pauses, 1 at frame 0, then 3 at frames 3 and 6.
            foreach (var said in client.Step(client.Down.Receive(frame), frame - client.LastFrame))
            {
                client.Up.Send(said, frame);
            }

            // The chance grows with the pace because slow clients step less often; either way a
            // pause comes about once in 600 frames of unpaused play.
            var pauses = jitter.Next(FramesBetweenPauses) < client.Pace;
            (client.LastFrame, client.NextFrame) = (frame, frame + client.Pace + (pauses ? conditions.Pause : 0));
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
            // The guard counts each ready message, even when it then fails, so only the last
            // player's message starts the battle.
            case ["ready", _] when ++readyCount == playerCount:
                clients.ForEach(other => other.Down.Send(EngineEventType.PVP_BATTLE_IS_READY, frame));
                break;
            case ["turn"]:
                askingForTurn.Enqueue(client);
                break;
            case ["drop"]:
                turnHolder = null;
                break;
            // A command uses up the turn. It goes to everyone but its sender.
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
        /// <summary>
        /// The seat is built inside a new context. Only delegates over strings and numbers come
        /// out, as its own types differ from those here.
        /// </summary>
        public Client(int playerId, bool isDrawn) => (PickTeam, Join, Step, Leave) = new GameContext().Get(() =>
        {
            var seat = new PvpSeat(playerId, isDrawn);
            Func<string[], int, string[]> step = seat.Step;
            return ((Func<int, string>)seat.PickTeam, (Action<string[], string?>)seat.Join, step, (Action)seat.Dispose);
        });

        public Func<int, string> PickTeam { get; }
        public Action<string[], string?> Join { get; }
        public Func<string[], int, string[]> Step { get; }
        public Action Leave { get; }
        public int Pace { get; set; }

        public int LastFrame { get; set; }

        public int NextFrame { get; set; }
        public DelayedMessages Up { get; set; } = null!;
        public DelayedMessages Down { get; set; } = null!;
        public PvpRecord Record { get; set; } = new();
    }
}

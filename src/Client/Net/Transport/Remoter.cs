namespace Yorunami.Client;

/// <summary>
/// One connection, from its opening to its end; a reconnection makes a new one. Replies pair with requests by order alone.
/// Everything here runs on the main thread, where the engine's connection is polled.
/// </summary>
public sealed class Remoter
{
    // Reading pauses at these limits, so that a flooding peer can neither fill the memory nor hold up a frame.
    private const int MaxWaitingPushes = 16;
    private const int MaxReadsAFrame = 16;

    /// <summary>How long a line that works may leave a probe unanswered.</summary>
    private const float AnswerSeconds = 3;

    private readonly CommonSettings settings = ServiceConfigUtil.Common;
    private readonly Queue<ReadFuture> unanswered = new();
    private readonly Queue<ReadFuture> answered = new();

    // What follows if the line turns out to have been dead by the last words.
    private readonly List<Action> regrets = [];
    private readonly string label;
    private readonly ITcpConnection connection;
    private readonly WireChannel channel;
    private readonly byte[] buffer;
    private double lastHeard = Clock.RealTime;
    private double? probedAt;
    private bool hasOpened, isBroken;
    private int pushesHeard;

    public Remoter(string name, ServiceItem address)
    {
        label = $"{name} ({address})";
        connection = Tcp.Connect(address.ip, address.port, TimeSpan.FromSeconds(settings.ConnectTimeout));
        channel = new WireChannel(settings.CipherKey, connection.Send);
        buffer = new byte[settings.BufferSize];
    }

    public event Action? Connected;

    /// <summary>It never opened; with the reason.</summary>
    public event Action<string>? ConnectFailed;

    /// <summary>It was open and has ended without <see cref="Stop"/>; with the reason.</summary>
    public event Action<string>? Lost;

    /// <summary>Open, or on its way there: what is sent meanwhile leaves once it is.</summary>
    public bool IsAvailable { get; private set; } = true;

    /// <summary>It has ended without <see cref="Stop"/>, or leaves a probe unanswered.</summary>
    public bool IsDead => isBroken || (IsAvailable && Clock.RealTime - probedAt >= AnswerSeconds);

    /// <summary>Ended by <see cref="Stop"/>.</summary>
    public bool IsStopped => !IsAvailable && !isBroken;

    /// <summary>The models of the pushes, oldest first.</summary>
    public Queue<string> MessageQueue { get; } = new();

    /// <summary>Each may tell what the player owns, so whichever has come later must be taken in later.</summary>
    private bool IsReplyNext =>
        answered.TryPeek(out var future) && future.PushesBefore <= pushesHeard - MessageQueue.Count;

    /// <param name="callback">Runs in the network controller's poll; none for a request that is never answered.</param>
    /// <exception cref="CommunicationException">Nothing was sent.</exception>
    public void AsyncRemote(QVMRequest request, Action<ReadFuture>? callback)
    {
        if (!IsAvailable) throw new CommunicationException(CommunicationException.Unavailable);
        try
        {
            channel.Send(request.ToJson());
        }
        catch (WireException error)
        {
            throw new CommunicationException(error.Message, error);
        }

        LogRecode.SetLogQueue($"{label} sent {request.Path}");
        if (callback is not null) unanswered.Enqueue(new ReadFuture(callback));
    }

    /// <summary>Closes the connection and drops its replies and pushes.</summary>
    public void Stop()
    {
        var wasDead = IsDead;
        Close();
        isBroken = false;
        if (wasDead) Regret();
        regrets.Clear();
        unanswered.Clear();
        answered.Clear();
        MessageQueue.Clear();
    }

    /// <summary>Asks whether the other end is still there: <see cref="IsDead"/> says it after <see cref="AnswerSeconds"/>.</summary>
    internal void Probe()
    {
        if (!IsAvailable || !hasOpened) return;
        channel.SendProbe();
        probedAt = Clock.RealTime;
    }

    /// <summary>It has failed to answer a request, whatever else it may carry.</summary>
    internal void Abandon()
    {
        Close();
        isBroken = true;
        Regret();
    }

    /// <summary>For what has just been said and will not be answered: asks for a sign that the other end is there.</summary>
    internal void DoIfUnheard(Action regret)
    {
        regrets.Add(regret);
        channel.SendProbe();
        probedAt ??= Clock.RealTime;
    }

    /// <summary>Takes in what has arrived and reports what became of the connection.</summary>
    internal void Poll()
    {
        if (!IsAvailable || connection.State == TcpState.Connecting) return;
        if (!hasOpened && connection.State == TcpState.Open)
        {
            hasOpened = true;
            lastHeard = Clock.RealTime;
            LogRecode.SetLogQueue($"{label} opened");
            Connected?.Invoke();
            return;
        }

        if (Read() is not { } reason) return;
        Abandon();
        (hasOpened ? Lost : ConnectFailed)?.Invoke($"{label}: {reason}");
    }

    /// <summary>Unless a push has come before it.</summary>
    internal void RunOldestReply()
    {
        if (!IsReplyNext) return;
        var future = answered.Dequeue();
        future.Callback(future);
    }

    /// <returns>None while a reply waits that has come before it.</returns>
    internal string? TakeOldestPush() => !IsReplyNext && MessageQueue.TryDequeue(out var push) ? push : null;

    /// <returns>Why the connection has to end, or none.</returns>
    private string? Read()
    {
        try
        {
            ReadMessages();
        }
        catch (WireException error)
        {
            return error.Message;
        }

        return connection.State == TcpState.Lost ? connection.Error ?? "lost" : CheckSilence();
    }

    private void ReadMessages()
    {
        var reads = 0;
        while (MessageQueue.Count < MaxWaitingPushes)
        {
            if (channel.TryRead(out var text)) File(QVMResponse.Parse(text));
            else if (reads++ < MaxReadsAFrame && connection.Receive(buffer) is > 0 and var length) Feed(length);
            else return;
        }
    }

    private void Feed(int length)
    {
        channel.Feed(buffer.AsSpan(0, length));
        lastHeard = Clock.RealTime;
        probedAt = null;
        regrets.Clear();
    }

    private void File(QVMResponse response)
    {
        if (response.DataType == QVMDataType.MESSAGE)
        {
            MessageQueue.Enqueue(response.Model ?? "");
            pushesHeard++;
            return;
        }

        if (!unanswered.TryDequeue(out var future)) throw new WireException("A reply came that answers no request.");
        (future.Message, future.PushesBefore) = (response, pushesHeard);
        answered.Enqueue(future);
    }

    private string? CheckSilence()
    {
        if (probedAt is { } then) return Clock.RealTime - then > settings.KeepAliveTimeout ? "The probe was not answered." : null;
        if (Clock.RealTime - lastHeard > settings.KeepAliveInterval) Probe();
        return null;
    }

    private void Regret()
    {
        List<Action> due = [.. regrets];
        regrets.Clear();
        due.ForEach(regret => regret());
    }

    private void Close()
    {
        if (IsAvailable) LogRecode.SetLogQueue($"{label} closed");
        IsAvailable = false;
        connection.Dispose();
        channel.Dispose();
    }
}

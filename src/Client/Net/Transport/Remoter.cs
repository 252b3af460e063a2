namespace Yorunami.Client;

/// <summary>
/// A connection to the server. It is opened only once: a reconnection makes a new object. The server replies in the order of the
/// requests, and nothing else says which reply belongs to which request. Everything here runs on the main thread.
/// </summary>
public sealed class Remoter
{
    // Reading pauses at these limits. So a server that sends too much can neither fill the memory nor hold up a frame.
    private const int MaxWaitingPushes = 16;
    private const int MaxReadsAFrame = 16;

    // After how many seconds without an answer to a probe IsDead is true. The connection closes itself only after the longer
    // CommonSettings.KeepAliveTimeout.
    private const float AnswerSeconds = 3;

    private readonly CommonSettings settings = ServiceConfigUtil.Common;

    private readonly Queue<ReadFuture> awaitedReplies = new();

    private readonly Queue<ReadFuture> unreadReplies = new();
    private readonly List<Action> actionsIfUndelivered = [];

    private readonly string label;
    private readonly ITcpConnection connection;
    private readonly WireChannel channel;
    private readonly byte[] buffer;
    private double lastHeard = Clock.RealTime;

    // When the last probe was sent, or null if the server has sent something since.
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

    /// <summary>Raised with the reason when the connection couldn't be opened.</summary>
    public event Action<string>? ConnectFailed;

    /// <summary>Raised with the reason when the connection was open and has broken.</summary>
    public event Action<string>? Lost;

    /// <summary>
    /// Whether the connection takes requests. It does so already while it is being opened, and sends them once it is open.
    /// </summary>
    public bool IsAvailable { get; private set; } = true;

    public bool IsDead => isBroken || (IsAvailable && IsAnswerOverdue);

    public bool IsStopped => !IsAvailable && !isBroken;

    /// <summary>The texts of the pushes that weren't read yet.</summary>
    public Queue<string> MessageQueue { get; } = new();

    private bool IsAnswerOverdue => probedAt is { } time && Clock.RealTime - time >= AnswerSeconds;

    // Whether the oldest reply came before the oldest push. Both may say what the player has, so they must be read in the order
    // in which they came.
    private bool IsReplyNext
    {
        get
        {
            var pushesRead = pushesHeard - MessageQueue.Count;
            return unreadReplies.TryPeek(out var future) && future.PushesBefore <= pushesRead;
        }
    }

    /// <param name="callback">
    /// Reads the reply, at the beginning of a later frame. It is null if the server doesn't send one.
    /// </param>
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
        if (callback is not null) awaitedReplies.Enqueue(new ReadFuture(callback));
    }

    /// <summary>Closes the connection, and drops the replies and pushes that weren't read yet.</summary>
    public void Stop()
    {
        var wasDead = IsDead;
        Close();
        isBroken = false;
        if (wasDead) RunActionsIfUndelivered();
        actionsIfUndelivered.Clear();
        awaitedReplies.Clear();
        unreadReplies.Clear();
        MessageQueue.Clear();
    }

    /// <summary>Asks the server for a sign that it is still there.</summary>
    internal void Probe()
    {
        if (!IsAvailable || !hasOpened) return;
        channel.SendProbe();
        probedAt = Clock.RealTime;
    }

    /// <summary>Closes the connection because it has broken, or because the server hasn't answered a request.</summary>
    internal void Abandon()
    {
        Close();
        isBroken = true;
        RunActionsIfUndelivered();
    }

    /// <summary>
    /// Runs an action if the last request turns out to have gone into a broken connection. This is for requests to which the
    /// server doesn't reply: a probe shows whether it is still there.
    /// </summary>
    internal void DoIfUndelivered(Action action)
    {
        actionsIfUndelivered.Add(action);
        channel.SendProbe();

        // If the last probe is still unanswered, its time stays. Otherwise each further message would put off the moment when
        // the connection counts as dead.
        probedAt ??= Clock.RealTime;
    }

    /// <summary>Receives what has arrived, and raises an event if the connection was opened or has broken.</summary>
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

        var reasonToClose = ReadOrGetReasonToClose();
        if (reasonToClose is null) return;
        Abandon();
        (hasOpened ? Lost : ConnectFailed)?.Invoke($"{label}: {reasonToClose}");
    }

    internal void RunOldestReply()
    {
        if (!IsReplyNext) return;
        var future = unreadReplies.Dequeue();
        future.Callback(future);
    }

    /// <summary>
    /// Removes the oldest push and returns its text, or null if there is none or an unread reply came before it.
    /// </summary>
    internal string? TakeOldestPush() => !IsReplyNext && MessageQueue.TryDequeue(out var push) ? push : null;

    private string? ReadOrGetReasonToClose()
    {
        try
        {
            ReadMessages();
        }
        catch (WireException error)
        {
            return error.Message;
        }

        if (connection.State == TcpState.Lost) return connection.Error ?? "lost";
        return ProbeAfterSilence();
    }

    private void ReadMessages()
    {
        var reads = 0;
        while (MessageQueue.Count < MaxWaitingPushes)
        {
            if (channel.TryRead(out var text))
            {
                Enqueue(QVMResponse.Parse(text));
                continue;
            }

            if (reads == MaxReadsAFrame) return;
            reads++;
            var length = connection.Receive(buffer);
            if (length <= 0) return;
            Feed(length);
        }
    }

    private void Feed(int length)
    {
        channel.Feed(buffer.AsSpan(0, length));
        lastHeard = Clock.RealTime;
        probedAt = null;

        // Something has arrived, so the connection isn't broken, and the last requests count as heard.
        actionsIfUndelivered.Clear();
    }

    private void Enqueue(QVMResponse response)
    {
        if (response.DataType == QVMDataType.MESSAGE)
        {
            MessageQueue.Enqueue(response.Model ?? "");
            pushesHeard++;
            return;
        }

        if (!awaitedReplies.TryDequeue(out var future)) throw new WireException("A reply came that answers no request.");
        future.Message = response;
        future.PushesBefore = pushesHeard;
        unreadReplies.Enqueue(future);
    }

    private string? ProbeAfterSilence()
    {
        if (probedAt is { } time)
        {
            var isGivenUp = Clock.RealTime - time > settings.KeepAliveTimeout;
            return isGivenUp ? "The probe was not answered." : null;
        }

        if (Clock.RealTime - lastHeard > settings.KeepAliveInterval) Probe();
        return null;
    }

    private void RunActionsIfUndelivered()
    {
        List<Action> due = [.. actionsIfUndelivered];
        actionsIfUndelivered.Clear();
        due.ForEach(action => action());
    }

    private void Close()
    {
        if (IsAvailable) LogRecode.SetLogQueue($"{label} closed");
        IsAvailable = false;
        connection.Dispose();
        channel.Dispose();
    }
}

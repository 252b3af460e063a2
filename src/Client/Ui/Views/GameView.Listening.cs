namespace Yorunami.Client;

public partial class GameView
{
    private readonly EventListeners atEveryOpening = new(), untilClosed = new();
    private bool isSettingUp;

    private EventListeners Listeners => isSettingUp ? atEveryOpening : untilClosed;

    /// <summary>
    /// Listens until the view closes or is destroyed, also while another view hides it. What is asked for in
    /// <see cref="OnAwake"/> or <see cref="OnStart"/>, which run only once, is listened to again at every later opening.
    /// </summary>
    public void Listen(string eventType, EngineEventManager.EventCallback callback)
    {
        Listeners.Add(eventType, callback);
        if (IsClosed) StopListening();
    }

    /// <inheritdoc cref="Listen(string, EngineEventManager.EventCallback)"/>
    public void Listen(Enum key, Action<object?[]> listener)
    {
        Listeners.Add(key, listener);
        if (IsClosed) StopListening();
    }

    /// <inheritdoc cref="Listen(string, EngineEventManager.EventCallback)"/>
    public void Listen(string eventType, Action action) => Listen(eventType, _ =>
    {
        if (!IsGone) action();
    });

    /// <inheritdoc cref="Listen(string, EngineEventManager.EventCallback)"/>
    public void Listen(Enum key, Action action) => Listen(key, _ => action());

    private void StopListening()
    {
        atEveryOpening.Suspend();
        untilClosed.RemoveAll();
    }

    private void SetUp(Action step)
    {
        isSettingUp = true;
        try
        {
            step();
        }
        finally
        {
            isSettingUp = false;
        }
    }
}

namespace Yorunami.Client;

public partial class GameView
{
    private readonly EventListeners atEveryOpening = new();
    private readonly EventListeners untilClosed = new();
    private bool isSettingUp;

    private EventListeners Listeners => isSettingUp ? atEveryOpening : untilClosed;

    /// <summary>
    /// Calls back whenever the event is posted, until the view is closed, even while another view hides it. A listener that is
    /// added in <see cref="OnAwake"/> or <see cref="OnStart"/>, which run only once, works again whenever the view is opened.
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
        // EngineEventManager doesn't call destroyed objects. But it can't see that this lambda belongs to the view. So the lambda
        // checks whether the view is destroyed.
        if (!IsGone) action();
    });

    /// <inheritdoc cref="Listen(string, EngineEventManager.EventCallback)"/>
    public void Listen(Enum key, Action action) =>

        // GlobalEvent, unlike EngineEventManager, calls destroyed objects until the frame ends. So there is no check here.
        Listen(key, _ => action());

    private void ResumeListening() => atEveryOpening.Resume();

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

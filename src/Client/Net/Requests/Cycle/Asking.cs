namespace Yorunami.Client;

/// <summary>
/// Sends requests to the server, and runs the asker's next steps when the reply has come:
/// <c>this.Ask&lt;SomeApi&gt;(request => request.Request(…)).Then(…).Refused(…).Ended(…)</c>.
/// The request has properties for what the reply has brought. Each of the three steps runs at most once, and none runs if the
/// asker is gone by then. For steps that have to run in any case, the asker is <see cref="SceneConstant.UIContainer"/>, which
/// always exists. Such steps may store something or show a message, but must not open a screen, as the player may be anywhere.
/// </summary>
public static class Asking
{
    /// <summary>Sends a request in the next frame, even if the asker is gone by then.</summary>
    public static T Ask<T>(this Component asker, Action<T> fill) where T : NoReturnSendServiceAPI, new() =>
        Send(asker, asker.Owner, fill);

    /// <inheritdoc cref="Ask{T}(Component, Action{T})"/>
    public static T Ask<T>(this SceneObject asker, Action<T> fill) where T : NoReturnSendServiceAPI, new() =>
        Send(asker, asker, fill);

    /// <summary>Runs an action when the server has granted the request. The player's data are up to date by then.</summary>
    public static T Then<T>(this T request, Action<T> action) where T : ServiceAPI => request.Then(() => action(request));

    /// <inheritdoc cref="Then{T}(T, Action{T})"/>
    public static T Then<T>(this T request, Action action) where T : ServiceAPI
    {
        request.WhenGranted += action;
        return request;
    }

    /// <summary>
    /// Runs an action when the server has refused the request. If a message box tells the player why, the action waits until it
    /// is closed.
    /// </summary>
    public static T Refused<T>(this T request, Action<T> action) where T : ServiceAPI => request.Refused(() => action(request));

    /// <inheritdoc cref="Refused{T}(T, Action{T})"/>
    public static T Refused<T>(this T request, Action action) where T : ServiceAPI
    {
        request.WhenRefused += action;
        return request;
    }

    /// <summary>Runs an action when the reply has been read, whatever it says, or when no reply can come any more.</summary>
    public static T Ended<T>(this T request, Action<T> action) where T : ServiceAPI => request.Ended(() => action(request));

    /// <inheritdoc cref="Ended{T}(T, Action{T})"/>
    public static T Ended<T>(this T request, Action action) where T : ServiceAPI
    {
        request.WhenEnded += action;
        return request;
    }

    private static T Send<T>(EngineObject asker, SceneObject askersObject, Action<T> fill) where T : NoReturnSendServiceAPI, new()
    {
        // The request is not a component of the asker's own object. If that object were inactive, the request would never be
        // sent. A townsperson's seat has no network controller, and sends nothing anyway.
        var carrier = SceneConstant.networkController?.Owner ?? askersObject;
        var unsent = carrier.GetAll<T>().Where(earlier => earlier.launch && earlier.Asker?.Self == asker).ToList();
        var request = carrier.Add<T>();
        request.Asker = new Asker(asker, askersObject);
        fill(request);

        // Two taps in one frame may ask for the same thing, which is sent only once. The later request stays, because the caller
        // is about to add its steps to that one. Of the earlier one's steps, only Ended runs. Other askers have steps of their
        // own, and so their requests stay too.
        unsent.Find(request.AsksTheSameAs)?.Destroy();
        return request;
    }
}

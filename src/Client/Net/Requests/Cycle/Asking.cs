namespace Yorunami.Client;

/// <summary>
/// How a request is sent, and how whoever sends it goes on:
/// <c>this.Ask&lt;SomeApi&gt;(request => request.Request(…)).Then(…).Refused(…).Ended(…)</c>. What the reply has brought stands
/// in the request's own properties. Each step runs at most once, and none when the asker has gone.
/// </summary>
public static class Asking
{
    /// <summary>Sends a request in the next frame, whatever becomes of the asker.</summary>
    /// <param name="fill">Calls the request's own method.</param>
    public static T Ask<T>(this Component asker, Action<T> fill) where T : NoReturnSendServiceAPI, new() =>
        // A townsperson's seat has no network, and what it asks for is never sent.
        Send(SceneConstant.networkController?.Owner ?? asker.Owner, asker, fill);

    /// <summary>
    /// For what has to follow even if nobody is there any more. The carrier must stay active until then, as the UI container does.
    /// </summary>
    public static T Ask<T>(this SceneObject carrier, Action<T> fill) where T : NoReturnSendServiceAPI, new() =>
        Send(carrier, null, fill);

    /// <summary>The server has granted it, and the player's data are up to date.</summary>
    public static T Then<T>(this T request, Action<T> action) where T : ServiceAPI => request.Then(() => action(request));

    /// <inheritdoc cref="Then{T}(T, Action{T})"/>
    public static T Then<T>(this T request, Action action) where T : ServiceAPI
    {
        request.Granted += action;
        return request;
    }

    /// <summary>The server has refused it, and the player has read why, if the request shows a box at all.</summary>
    public static T Refused<T>(this T request, Action<T> action) where T : ServiceAPI => request.Refused(() => action(request));

    /// <inheritdoc cref="Refused{T}(T, Action{T})"/>
    public static T Refused<T>(this T request, Action action) where T : ServiceAPI
    {
        request.Denied += action;
        return request;
    }

    /// <summary>Nothing more is awaited: it was granted or refused, or no answer will come.</summary>
    public static T Ended<T>(this T request, Action<T> action) where T : ServiceAPI => request.Ended(() => action(request));

    /// <inheritdoc cref="Ended{T}(T, Action{T})"/>
    public static T Ended<T>(this T request, Action action) where T : ServiceAPI
    {
        request.Over += action;
        return request;
    }

    private static T Send<T>(SceneObject carrier, Component? asker, Action<T> fill) where T : NoReturnSendServiceAPI, new()
    {
        var unsent = carrier.GetAll<T>().Where(earlier => earlier.launch && earlier.Asker == asker).ToList();
        var request = carrier.Add<T>();
        request.AskFor(asker);
        fill(request);

        // Two taps in one frame want the thing once. Another asker has steps of their own to go on with.
        unsent.Find(request.AsksTheSameAs)?.Destroy();
        return request;
    }
}

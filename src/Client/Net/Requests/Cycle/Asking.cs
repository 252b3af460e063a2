namespace Yorunami.Client;

/// <summary>
/// How a request is sent, and how whoever sends it goes on:
/// <c>this.Ask&lt;SomeApi&gt;(request => request.Request(…)).Then(…).Refused(…).Ended(…)</c>. What the reply has brought stands
/// in the request's own properties. Each step runs at most once, and none when the asker has gone. What has to follow even then
/// is asked for by <see cref="SceneConstant.UIContainer"/>: that may note and tell, but opens no screen, as the player may be anywhere.
/// </summary>
public static class Asking
{
    /// <summary>Sends a request in the next frame, whatever becomes of the asker.</summary>
    /// <param name="fill">Calls the request's own method.</param>
    public static T Ask<T>(this Component asker, Action<T> fill) where T : NoReturnSendServiceAPI, new() =>
        Send(asker, asker.Owner, fill);

    /// <inheritdoc cref="Ask{T}(Component, Action{T})"/>
    public static T Ask<T>(this SceneObject asker, Action<T> fill) where T : NoReturnSendServiceAPI, new() =>
        Send(asker, asker, fill);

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

    private static T Send<T>(EngineObject asker, SceneObject place, Action<T> fill) where T : NoReturnSendServiceAPI, new()
    {
        // Not on the asker's own object, which may rest. A townsperson's seat has no network, and what it asks for is never sent.
        var carrier = SceneConstant.networkController?.Owner ?? place;
        var unsent = carrier.GetAll<T>().Where(earlier => earlier.launch && earlier.Asker == asker).ToList();
        var request = carrier.Add<T>();
        request.AskFor(asker, place);
        fill(request);

        // Two taps in one frame want the thing once. Another asker has steps of their own to go on with.
        unsent.Find(request.AsksTheSameAs)?.Destroy();
        return request;
    }
}

namespace Yorunami.Client;

public static class RequestComponents
{
    /// <summary>
    /// The object's component for a request of that kind. One that has been sent keeps what its reply will need, such as its
    /// callbacks, and a new one takes its place; until then the last call counts.
    /// </summary>
    public static T RequestOf<T>(this SceneObject owner) where T : NoReturnSendServiceAPI, new() =>
        owner.Get<T>() is { IsAwaitingReply: false } unsent ? unsent : GameUtilTool.addAPItoObject<T>(owner);
}

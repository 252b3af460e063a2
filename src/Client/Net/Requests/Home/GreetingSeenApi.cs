namespace Yorunami.Client;

/// <summary>Tells the server that the player has seen a greeting, so that no later login brings it again.</summary>
public sealed class GreetingSeenApi : ServiceAPI
{
    private static DueGreetings Greetings => DataManage.GetInstance().greetings;

    /// <summary>Marks a greeting as seen, if it is due. This is for greetings that are seen as soon as they are shown.</summary>
    public static void See(string greeting)
    {
        if (!Greetings.Awaits(greeting)) return;
        Greetings.NoteShown(greeting);
        Finish(greeting);
    }

    /// <summary>
    /// Marks a greeting as seen when the player has closed it. Whoever has shown it must have called
    /// <see cref="DueGreetings.NoteShown"/> then.
    /// </summary>
    public static void Finish(string greeting) =>
        SceneConstant.networkController.Ask<GreetingSeenApi>(request => request.Request(greeting));

    public void Request(string greeting)
    {
        needLoadingView = false;
        checkNewDay = false;

        // This may arrive when the next day's greeting is due already. By "since" the server knows which of them was seen.
        Launch(ApiPaths.GREETING_SEEN, ("greeting", greeting), ("since", Greetings.DueSinceWhenShown(greeting)));
    }
}

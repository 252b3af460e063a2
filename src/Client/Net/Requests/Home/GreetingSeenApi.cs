namespace Yorunami.Client;

/// <summary>Tells the server what has greeted the player, so that no later login does it again.</summary>
public sealed class GreetingSeenApi : ServiceAPI
{
    private static DueGreetings Greetings => DataManage.GetInstance().greetings;

    /// <summary>For a greeting that is seen at once.</summary>
    public static void See(string greeting)
    {
        if (!Greetings.Awaits(greeting)) return;
        Greetings.Begin(greeting);
        Finish(greeting);
    }

    /// <summary>For one that was begun.</summary>
    public static void Finish(string greeting) =>
        SceneConstant.networkController.Ask<GreetingSeenApi>(request => request.Request(greeting));

    public void Request(string greeting)
    {
        needLoadingView = checkNewDay = false;
        Launch(ApiPaths.GREETING_SEEN, ("greeting", greeting), ("since", Greetings.BegunSince(greeting)));
    }
}

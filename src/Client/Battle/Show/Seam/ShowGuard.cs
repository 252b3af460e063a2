namespace Yorunami.Client;

/// <summary>Calls what draws the battle. If that throws, the error is logged and the battle goes on.</summary>
public static class ShowGuard
{
    public static void Try(Action show)
    {
        try
        {
            show();
        }
        catch (Exception failure)
        {
            Log.Err("A battle show failed", failure);
        }
    }
}

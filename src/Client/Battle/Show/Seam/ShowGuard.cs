namespace Yorunami.Client;

/// <summary>Nothing that is drawn may stop the battle: a show that throws is logged.</summary>
public static class ShowGuard
{
    public static void Start(Action show)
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

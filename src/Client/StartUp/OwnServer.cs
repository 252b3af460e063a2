namespace Yorunami.Client;

/// <summary>The start waits here for the game's own server. Where that cannot start, it says why and tries again.</summary>
internal static class OwnServer
{
    public static IEnumerable<Wait> Await()
    {
        if (Host.Provided<IServerKeeper>() is not { } keeper) yield break;
        while (true)
        {
            yield return Wait.Until(() => !keeper.IsStarting);
            if (keeper.Trouble == ServerTrouble.None) yield break;
            yield return Wait.For(StartUpBox.Show(Reason(keeper.Trouble)));
            keeper.TryAgain();
            yield return Wait.Until(() => !keeper.IsStarting);

            // By the next frame the program has said where the server is.
            yield return Wait.NextFrame;
            ServiceConfigUtil.Reset();
        }
    }

    private static string Reason(ServerTrouble trouble) => trouble switch
    {
        ServerTrouble.FolderInUse => "serverFolderInUse",
        ServerTrouble.NoPort => "serverNoPort",
        ServerTrouble.NewerStore => "serverNewerStore",
        ServerTrouble.NotWritable => "serverNotWritable",
        ServerTrouble.DiskFull => "diskFull",
        ServerTrouble.NoContent => "serverNoContent",
        ServerTrouble.PathTooLong => "serverPathTooLong",
        _ => "serverTrouble",
    };
}

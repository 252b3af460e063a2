namespace Yorunami.Client;

internal static class OwnServer
{
    /// <summary>Waits until the server runs. If it can't start, this tells the player why, and then tries again.</summary>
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

            // In the next frame the address of the new server is known.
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

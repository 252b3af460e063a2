using Yorunami.Client;
using Yorunami.Engine;

namespace Yorunami.Game;

internal static class GameWindow
{
    /// <returns>The exit code of the process.</returns>
    public static int Run(GameSettings settings, LocalServer server)
    {
        var options = new HostOptions
        {
            ProfileFolder = settings.ProfileFolder,
            ProfilesFolder = settings.ProfilesFolder,
            BuiltInFolder = settings.BuiltInFolder,
        };

        using var host = new RealTimeHost(options, new WindowOptions("ヨルナミ") { Icon = "brand/icon" });
        host.Provide(settings.Service);
        if (settings.PointsToLocalServer) host.Provide<IServerKeeper>(server);
        var isContentWhole = ClientProgram.TryShowFirstPicture();
        if (!isContentWhole)
        {
            // ./play builds damaged content anew.
            TroublePage.Show("ゲームのデータがこわれています。\nヨルナミを起動し直してください。", settings.BuiltInFolder);
            host.Run();
            return 1;
        }

        host.Step();
        EngineLog.Info("The first picture is shown");

        // This compiles the client's code while the logo is shown. If it began earlier, it would delay the window.
        CodeWarmUp.Start(typeof(ClientProgram).Assembly);
        while (host.IsPlaying && server.IsStarting) host.Step();

        // If the ports in the settings were taken, the local server has others. For any other server, nothing changes here.
        host.Provide(server.Service);
        ClientProgram.Start();
        while (host.IsPlaying)
        {
            host.Step();

            // The local server may have ended and been replaced by one with other ports.
            host.Provide(server.Service);
        }

        return 0;
    }
}

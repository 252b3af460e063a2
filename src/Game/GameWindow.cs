using Yorunami.Client;
using Yorunami.Engine;

namespace Yorunami.Game;

/// <summary>The process in its role as the game.</summary>
internal static class GameWindow
{
    public static int Run(GameSettings settings, LocalServer server)
    {
        var options = new HostOptions
        {
            ProfileFolder = settings.ProfileFolder,
            ProfilesFolder = settings.ProfilesFolder,
            BuiltInFolder = settings.BuiltInFolder,
        };

        // The window opens while the server is still starting.
        using var host = new WindowHost(options, new WindowOptions("ヨルナミ") { Icon = "brand/icon" });
        host.Provide(settings.Service);
        if (settings.PointsToLocalServer) host.Provide<IServerKeeper>(server);
        if (!ClientProgram.ShowFirstPicture())
        {
            TroublePage.Show("ゲームのデータがこわれています。\nヨルナミを起動し直してください。", settings.BuiltInFolder);
            host.Run();
            return 1;
        }

        host.Step();
        EngineLog.Info("The first picture is shown");

        // Not earlier: the compiler would hold up the window, and the logo leaves it time enough.
        CodeWarmUp.Start(typeof(ClientProgram).Assembly);
        while (host.IsPlaying && server.IsStarting) host.Step();
        host.Provide(server.Service);
        ClientProgram.Start();
        while (host.IsPlaying)
        {
            host.Step();

            // A new one may have had to take other ports.
            host.Provide(server.Service);
        }

        return 0;
    }
}

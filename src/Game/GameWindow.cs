using Yorunami.Client;
using Yorunami.Engine;

namespace Yorunami.Game;

/// <summary>The process in its role as the game.</summary>
internal static class GameWindow
{
    public static void Run(GameSettings settings, LocalServer server)
    {
        var options = new HostOptions { DataFolder = settings.ProfileFolder, BuiltInFolder = settings.BuiltInFolder };

        // The window opens while the server is still starting, and the compiler is at work.
        CodeWarmUp.Start(typeof(ClientProgram).Assembly);
        using var host = new WindowHost(options, new WindowOptions("ヨルナミ") { Icon = "brand/icon" });
        host.Provide(settings.Service);
        ClientProgram.ShowFirstPicture();
        host.Step();
        EngineLog.Info("The first picture is shown");
        while (host.IsPlaying && server.IsStarting) host.Step();
        ClientProgram.Start();
        host.Run();
    }
}

using System.Data.Common;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Console;

namespace Yorunami.Game;

internal static class ServerProgram
{
    /// <returns>The exit code of the process. It tells the game why a server could not start.</returns>
    public static async Task<int> Run(GameSettings settings)
    {
        // Warnings and errors go to the standard error stream. The game that has started this server copies them to its own log.
        using var logging = LoggerFactory.Create(builder => builder.AddSimpleConsole(console => console.SingleLine = true)
            .Services.Configure<ConsoleLoggerOptions>(console => console.LogToStandardErrorThreshold = LogLevel.Warning));
        var log = logging.CreateLogger("Server");
        try
        {
            return await Serve(settings, log);
        }
        catch (ServerTroubleException error) when (error.Trouble == ServerTrouble.FolderInUse && settings.Server.IsAttended)
        {
            // Two games have started at the same time, each with a server, and the other server was quicker to take the folder.
            // This server ends. Its game joins the other server, or tells the player why it can't.
            return (int)error.Trouble;
        }
        catch (Exception error) when (error is DbException or IOException or UnauthorizedAccessException)
        {
            log.LogError("The server cannot start with {Folder}: {Reason}", settings.Server.StoreFolder, error.Message);
            return (int)ServerTroubleException.TroubleIn(error);
        }
    }

    private static async Task<int> Serve(GameSettings settings, ILogger log)
    {
        await using var host = new ServerHost(settings.Server with { Seats = MakeSeats(settings.Server, log) }, log);
        AnnounceMaintenance();
        using var watching = settings.Watch(AnnounceMaintenance);
        await host.StartAsync();
        log.LogInformation("Listening on {Address}", host.Addresses.ResourceServer);
        await host.WaitForShutdownAsync(settings.Server.IsAttended ? WhenUnneeded(host.Server) : CancellationToken.None);
        return 0;

        void AnnounceMaintenance()
        {
            try
            {
                host.Server.Announce(settings.ReadMaintenance());
            }
            catch (Exception error) when (error is FormatException or IOException)
            {
                log.LogError("Maintenance stays as it was: {Reason}", error.Message);
            }
        }
    }

    private static SeatPool MakeSeats(ServerSettings server, ILogger log) =>
        new(new Client.BattleSeats(server.ContentFolder).Make, log);

    // A token that is cancelled when nobody needs the server any more: the game that started it has ended, and no other profile
    // is playing. The standard input ends together with that game, also when the game is killed.
    private static CancellationToken WhenUnneeded(GameServer server)
    {
        var unneeded = new CancellationTokenSource();
        Task.Run(async () =>
        {
            await Console.OpenStandardInput().CopyToAsync(Stream.Null);
            while (server.HasClients) await Task.Delay(100);
            unneeded.Cancel();
        });
        return unneeded.Token;
    }
}

using System.Data.Common;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Console;

namespace Yorunami.Game;

/// <summary>The process in its role as the local server.</summary>
internal static class ServerProgram
{
    public static async Task<int> Run(GameSettings settings)
    {
        // The game that has started this server takes the errors into its own log.
        using var logging = LoggerFactory.Create(builder => builder.AddSimpleConsole(console => console.SingleLine = true)
            .Services.Configure<ConsoleLoggerOptions>(console => console.LogToStandardErrorThreshold = LogLevel.Warning));
        var log = logging.CreateLogger("Server");
        try
        {
            return await Serve(settings, log);
        }
        catch (ServerTroubleException error) when (error.Trouble == ServerTrouble.FolderInUse && settings.Server.IsAttended)
        {
            // Two games have started at once, and the other's server was quicker. Its game joins that one, or says why it can't.
            return (int)error.Trouble;
        }
        catch (Exception error) when (error is DbException or IOException or UnauthorizedAccessException)
        {
            log.LogError("The server cannot start with {Folder}: {Reason}", settings.Server.DataFolder, error.Message);
            return (int)ServerTroubleException.In(error);
        }
    }

    private static async Task<int> Serve(GameSettings settings, ILogger log)
    {
        await using var host = new ServerHost(settings.Server with { Seats = Seats(settings.Server, log) }, log);
        AnnounceMaintenance();
        using var watching = settings.Watch(AnnounceMaintenance);
        await host.StartAsync();
        log.LogInformation("Listening on {Address}", host.Addresses.Web);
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

    private static SeatPool Seats(ServerSettings server, ILogger log) =>
        new(new Client.BattleSeats(server.ContentFolder).Make, log);

    // The standard input ends with the game that started us, however it ends. Another profile may still be playing.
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

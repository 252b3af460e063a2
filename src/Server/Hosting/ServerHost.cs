using System.Net;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.StaticFiles;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Yorunami.Server;

/// <summary>Runs the server on real sockets, which listen on the loopback address only.</summary>
public sealed class ServerHost : IAsyncDisposable
{
    private static readonly FileExtensionContentTypeProvider ContentTypes = new();

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(0.2);

    private readonly IDisposable folderLock;
    private readonly ServerPorts ports;
    private readonly ServerNote note;
    private readonly WebApplication application;
    private readonly PeriodicTimer ticks = new(GameServer.TickInterval);
    private readonly PeriodicTimer halfMinutes = new(TimeSpan.FromSeconds(30));
    private Task ticking = Task.CompletedTask, copying = Task.CompletedTask;

    /// <exception cref="ServerTroubleException">
    /// The data folder has a server already, no ports are free, or the content is missing.
    /// </exception>
    public ServerHost(ServerSettings settings, ILogger log)
    {
        try
        {
            var tablesFile = PackedTable.ServedBundle(settings.ContentFolder);
            var hasTables = new UndamagedFiles().Has(tablesFile);
            if (!hasTables)
                throw new ServerTroubleException(ServerTrouble.NoContent, $"{tablesFile} is missing or damaged.");
            folderLock = FolderLock.Take(settings.StoreFolder, Patience)
                ?? throw new ServerTroubleException(
                    ServerTrouble.FolderInUse, $"Another server has {settings.StoreFolder} open.");
            ports = new ServerPorts(settings.Service);
            note = ServerNote.Leave(settings.StoreFolder, Addresses.ResourceServer.Port);
            var settingsWithRealPorts = settings with { Service = ports.Service };
            Server = new GameServer(settingsWithRealPorts, TimeProvider.System, log);
            application = Build(settingsWithRealPorts);
        }
        catch
        {
            Release();
            throw;
        }
    }

    public GameServer Server { get; }

    /// <summary>The addresses at which the server really listens. Another program may have the configured ports.</summary>
    public ServiceAddresses Addresses => ports.Service.Production;

    public async Task StartAsync()
    {
        // The server ends before its connections are closed, so that it doesn't take the players for having left.
        application.Lifetime.ApplicationStopping.Register(Server.Dispose);
        await application.StartAsync();
        ticking = Task.Run(KeepTicking);
        copying = Task.Run(KeepCopies);
    }

    public Task WaitForShutdownAsync(CancellationToken stop) => application.WaitForShutdownAsync(stop);

    public async ValueTask DisposeAsync()
    {
        ticks.Dispose();
        halfMinutes.Dispose();
        await Task.WhenAll(ticking, copying);
        Server.Dispose();

        // The last copy is made of the store's file, which is complete now.
        Server.KeepCopy();
        await application.StopAsync();
        await application.DisposeAsync();
        Release();
    }

    private WebApplication Build(ServerSettings settings)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(Listen)
            .UseSockets(sockets => sockets.CreateBoundListenSocket = ports.HandOver);
        builder.Services.AddSingleton(Server);
        builder.Services.AddSingleton(settings);
        builder.Services.AddSingleton<IHostLifetime, ServerSignals>();

        // Clients stay connected for hours, so there is no use in waiting for them to leave.
        builder.Services.Configure<HostOptions>(options => options.ShutdownTimeout = TimeSpan.Zero);
        var built = builder.Build();
        built.Run(Answer);
        return built;
    }

    // The fields are null if the constructor has failed before it set them.
    private void Release()
    {
        ports?.Dispose();
        folderLock?.Dispose();
    }

    private void Listen(KestrelServerOptions kestrel)
    {
        // Several connections can be configured to use the same port.
        foreach (var port in Addresses.Connections.Select(item => item.port).Distinct())
            kestrel.Listen(IPAddress.Loopback, port, listen => listen.UseConnectionHandler<GameConnectionHandler>());
        kestrel.Listen(IPAddress.Loopback, Addresses.ResourceServer.Port);
    }

    private async Task KeepTicking()
    {
        while (await ticks.WaitForNextTickAsync())
        {
            // Only the next start can put a copy in the place of a damaged store.
            if (Server.IsStoreDamaged) application.Lifetime.StopApplication();
            try
            {
                // While overdue deeds are left, the next tick follows after a millisecond, in which requests are served. So the
                // server catches up while the player is still on the way to the title.
                while (Server.Tick()) await Task.Delay(1);
            }
            catch (Exception e)
            {
                Server.Log.LogError(e, "The agenda cannot be kept");
            }
        }
    }

    // Copies the store half a minute after the start, and then every three minutes.
    private async Task KeepCopies()
    {
        const int HalfMinutesBetweenCopies = 6;
        var passed = 0;
        while (await halfMinutes.WaitForNextTickAsync())
        {
            if (passed % HalfMinutesBetweenCopies == 0) Server.KeepCopy();
            passed++;
        }
    }

    private Task Answer(HttpContext http)
    {
        var answer = AnswerTo(http.Request);
        if (answer.Status == HttpStatusCode.Unauthorized) http.Response.Headers.WWWAuthenticate = "Basic";

        var name = answer.File ?? http.Request.Path.Value ?? "";
        var type = ContentTypes.TryGetContentType(name, out var known) ? known : null;
        var result = answer.File is { } file
            ? Results.File(file, type)
            : Results.Text(answer.Text, type, Encoding.UTF8, (int)answer.Status);
        return result.ExecuteAsync(http);
    }

    private WebAnswer AnswerTo(HttpRequest request)
    {
        if (!HttpMethods.IsGet(request.Method)) return new WebAnswer(HttpStatusCode.MethodNotAllowed);
        // By this word, a game knows that the server at this port is the one of its data folder.
        if (request.Path == ServerNote.WordPath) return new WebAnswer(HttpStatusCode.OK, note.Word);

        return Server.Web.Get(request.Path.Value ?? "", request.Headers.Authorization);
    }
}

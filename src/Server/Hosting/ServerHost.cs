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

/// <summary>The server on real sockets: Kestrel on the loopback address, whatever address the configuration names.</summary>
public sealed class ServerHost : IAsyncDisposable
{
    // The first copy comes after half a minute, the next ones after three.
    private const int TicksBetweenCopies = 6;

    private static readonly FileExtensionContentTypeProvider ContentTypes = new();
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(0.2);

    private readonly IDisposable folderLock;
    private readonly ServerPorts ports;
    private readonly ServerNote note;
    private readonly WebApplication application;
    private readonly PeriodicTimer ticks = new(GameServer.TickInterval);
    private readonly PeriodicTimer copies = new(TimeSpan.FromSeconds(30));
    private Task ticking = Task.CompletedTask, copying = Task.CompletedTask;

    /// <exception cref="ServerTroubleException">
    /// The data folder has a server already, no ports are free, or there is nothing to hand out.
    /// </exception>
    public ServerHost(ServerSettings settings, ILogger log)
    {
        try
        {
            if (PackedTable.ServedBundle(settings.ContentFolder) is var tables && !new WholeFiles().Has(tables))
                throw new ServerTroubleException(ServerTrouble.NoContent, $"{tables} is missing or damaged.");
            folderLock = FolderLock.Take(settings.DataFolder, Patience)
                ?? throw new ServerTroubleException(ServerTrouble.FolderInUse, $"Another server has {settings.DataFolder} open.");
            ports = new ServerPorts(settings.Service);
            note = ServerNote.Leave(settings.DataFolder, Addresses.Web.Port);
            Server = new GameServer(settings with { Service = ports.Service }, TimeProvider.System, log);
            application = Build(settings);
        }
        catch
        {
            Release();
            throw;
        }
    }

    public GameServer Server { get; }

    /// <summary>Where it listens: on other ports than the configured ones where somebody else has those.</summary>
    public ServiceAddresses Addresses => ports.Service.Production;

    public async Task StartAsync()
    {
        // Before the connections are closed: their players have not left.
        application.Lifetime.ApplicationStopping.Register(Server.Dispose);
        await application.StartAsync();
        ticking = Task.Run(KeepTicking);
        copying = Task.Run(KeepCopies);
    }

    public Task WaitForShutdownAsync(CancellationToken stop) => application.WaitForShutdownAsync(stop);

    public async ValueTask DisposeAsync()
    {
        ticks.Dispose();
        copies.Dispose();
        await Task.WhenAll(ticking, copying);
        Server.Dispose();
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

        // Clients stay connected for hours: there is nothing to wait for.
        builder.Services.Configure<HostOptions>(options => options.ShutdownTimeout = TimeSpan.Zero);
        var built = builder.Build();
        built.Run(Answer);
        return built;
    }

    // The constructor may not have come so far.
    private void Release()
    {
        ports?.Dispose();
        folderLock?.Dispose();
    }

    private void Listen(KestrelServerOptions kestrel)
    {
        foreach (var port in Addresses.Connections.Select(item => item.port).Distinct())
            kestrel.Listen(IPAddress.Loopback, port, listen => listen.UseConnectionHandler<GameConnectionHandler>());
        kestrel.Listen(IPAddress.Loopback, Addresses.Web.Port);
    }

    private async Task KeepTicking()
    {
        while (await ticks.WaitForNextTickAsync())
        {
            if (Server.IsStoreSpoilt) application.Lifetime.StopApplication();
            try
            {
                // A backlog is worked off while the player is still on the way to the title; requests come between.
                while (Server.Tick()) await Task.Delay(1);
            }
            catch (Exception e)
            {
                Server.Log.LogError(e, "The agenda cannot be kept");
            }
        }
    }

    private async Task KeepCopies()
    {
        for (var tick = 0; await copies.WaitForNextTickAsync(); tick++)
            if (tick % TicksBetweenCopies == 0) Server.KeepCopy();
    }

    private Task Answer(HttpContext http)
    {
        var answer = !HttpMethods.IsGet(http.Request.Method) ? new WebAnswer(HttpStatusCode.MethodNotAllowed)
            : http.Request.Path == ServerNote.WordPath ? new WebAnswer(HttpStatusCode.OK, note.Word)
            : Server.Web.Get(http.Request.Path.Value ?? "", http.Request.Headers.Authorization);
        if (answer.Status == HttpStatusCode.Unauthorized) http.Response.Headers.WWWAuthenticate = "Basic";
        var type = ContentTypes.TryGetContentType(answer.File ?? http.Request.Path.Value ?? "", out var known) ? known : null;
        var result = answer.File is { } file
            ? Results.File(file, type)
            : Results.Text(answer.Text, type, Encoding.UTF8, (int)answer.Status);
        return result.ExecuteAsync(http);
    }
}

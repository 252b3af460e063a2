using System.Net;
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
    private static readonly FileExtensionContentTypeProvider ContentTypes = new();

    private readonly WebApplication application;
    private readonly PeriodicTimer ticks = new(GameServer.TickInterval);
    private Task ticking = Task.CompletedTask;

    public ServerHost(ServerSettings settings, ILogger log)
    {
        Server = new GameServer(settings, TimeProvider.System, log);
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => Listen(kestrel, settings.Service.Production));
        builder.Services.AddSingleton(Server);

        // Clients stay connected for hours: there is nothing to wait for.
        builder.Services.Configure<HostOptions>(options => options.ShutdownTimeout = TimeSpan.Zero);
        application = builder.Build();
        application.Run(Answer);
    }

    public GameServer Server { get; }

    /// <exception cref="IOException">A port is taken.</exception>
    public async Task StartAsync()
    {
        await application.StartAsync();
        ticking = Task.Run(KeepTicking);
    }

    /// <summary>Ends on Ctrl+C, a termination signal or the token.</summary>
    public Task WaitForShutdownAsync(CancellationToken stop) => application.WaitForShutdownAsync(stop);

    public async ValueTask DisposeAsync()
    {
        ticks.Dispose();
        await ticking;
        Server.Dispose();
        await application.StopAsync();
        await application.DisposeAsync();
    }

    private static void Listen(KestrelServerOptions kestrel, ServiceAddresses addresses)
    {
        foreach (var port in addresses.Connections.Select(item => item.port).Distinct())
        {
            kestrel.Listen(IPAddress.Loopback, port, listen => listen.UseConnectionHandler<GameConnectionHandler>());
        }

        // Last, so that whoever finds this port open finds all of them open.
        kestrel.Listen(IPAddress.Loopback, addresses.Web.Port);
    }

    private async Task KeepTicking()
    {
        while (await ticks.WaitForNextTickAsync())
        {
            try
            {
                // A backlog is worked off while the player is still on the way to the title; requests come between.
                while (Server.Tick())
                {
                    await Task.Delay(1);
                }
            }
            catch (Exception e)
            {
                Server.Log.LogError(e, "The agenda cannot be kept");
            }
        }
    }

    private Task Answer(HttpContext http)
    {
        var answer = HttpMethods.IsGet(http.Request.Method)
            ? Server.Web.Get(http.Request.Path.Value ?? "", http.Request.Headers.Authorization)
            : new WebAnswer(HttpStatusCode.MethodNotAllowed);
        if (answer.Status == HttpStatusCode.Unauthorized)
        {
            http.Response.Headers.WWWAuthenticate = "Basic";
        }

        var result = answer.File is { } file
            ? Results.File(file, ContentTypes.TryGetContentType(file, out var type) ? type : null)
            : Results.Text(answer.Text, statusCode: (int)answer.Status);
        return result.ExecuteAsync(http);
    }
}

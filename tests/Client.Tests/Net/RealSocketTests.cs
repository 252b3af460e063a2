/*
 * Runs the client against a server on real sockets of the same machine: the client asks for the
 * service address, takes over the main address from the answer, and reports one error once the
 * server has gone.
 */
using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Client.Tests;

public sealed class RealSocketTests : ClientTest
{
    [Fact]
    public async Task TheClientFindsTheServerOverRealSocketsAndNoticesItsEnd()
    {
        var service = Host.Provide(SocketClient.OnFreePorts());
        var settings = new ServerSettings(service, TestServer.PackedContent, Path.Combine(Device.ProfileFolder, "server"));
        var server = new ServerHost(settings, new RecordedLog());
        await server.StartAsync();
        MessageBoxManage.GetInstance().SetEnabled(false);
        SceneConstant.networkController = new SceneObject("network").Add<NetworkController>();
        // Spoils the address first, so that the wait below can end only through the server's
        // answer.
        ServiceConfigUtil.mainServiceItem.port = 0;

        ConnectService.CreateGetServiceIpConnection();
        SceneConstant.networkController.AssemblyServiceApi<GetServiceIp>().Request();
        Assert.True(Until(() => ServiceConfigUtil.mainServiceItem == service.Production.Main));

        // Ending the server breaks the lookup connection, whose name the single error must carry.
        await server.DisposeAsync();
        Assert.True(Until(() => Host.Errors.Count > 0));
        Assert.Contains("ServiceIp", Assert.Single(Host.Errors).Text);
    }

    // On a busy machine an answer may take long.
    private bool Until(Func<bool> condition) => Host.RunUntil(condition, frames: 1800, realIo: true);
}

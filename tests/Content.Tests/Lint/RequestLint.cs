using Yorunami.ServerRig;

namespace Yorunami.Content.Tests;

/// <summary>Whatever the client can ask, the server answers, whether a screen asks it or not.</summary>
public sealed class RequestLint : ContentLint
{
    [Fact]
    public void EveryPathThatTheClientNamesIsServed()
    {
        using var server = new TestServer();
        var named = typeof(ApiPaths).GetFields().Select(field => (string)field.GetValue(null)!).ToHashSet();
        var paths = TextFlow.Client.Literals.FindAll(text => text.Value is ['/', _, ..]
            && (named.Contains(text.Value) || text.Place.StartsWith("Client/Net/Requests/")));

        Assert.Contains(paths, path => path.Value == ApiPaths.PLAYER_LOGIN);
        Report(
            from path in paths
            where !server.Serves(path.Value)
            select $"{path.Place}: the server has no handler for {path.Value}");
    }
}

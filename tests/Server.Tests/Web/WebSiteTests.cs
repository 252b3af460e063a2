/*
 * Asks the server for files and for the maintenance document over HTTP, and checks who may have
 * them. The first test covers single paths with and without the right authorization. The second
 * announces a maintenance and follows it to the document, to the list of debug players and to a
 * connected player. Both use the addresses and the authorization of the built-in configuration.
 */
using System.Net;
using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>What the server hands out over HTTP: the content, and whether there is maintenance.</summary>
public sealed class WebSiteTests : IDisposable
{
    private static readonly ServiceAddresses Addresses = ServiceConfiguration.BuiltIn.Production;
    private static readonly string Authorization = ServiceConfiguration.BuiltIn.Common.BasicAuthorization();

    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Master tables and the maintenance document need the right header; asset bundles and pages
    /// are given out with a wrong one too. A query after the path does not matter. Folders, encoded
    /// slashes that lead out of a folder and an encoded zero byte are answered as not found.
    /// </summary>
    [Theory]
    [InlineData("androidResource/AssetBundle/MasterCsvs/ResFileVersionInfo.csv?123", true, HttpStatusCode.OK)]
    [InlineData("androidResource/AssetBundle/MasterCsvs/ResFileVersionInfo.csv", false, HttpStatusCode.Unauthorized)]
    [InlineData("maintenance.json", false, HttpStatusCode.Unauthorized)]
    [InlineData("androidResource/AssetBundle/Game/CommonUI.assetbundle?1.5", false, HttpStatusCode.OK)]
    [InlineData("pages/terms.html", false, HttpStatusCode.OK)]
    [InlineData("androidResource/", true, HttpStatusCode.NotFound)]
    [InlineData("pages%2F..%2FandroidResource/AssetBundle/MasterCsvs/ResFileVersionInfo.csv", true, HttpStatusCode.NotFound)]
    [InlineData("pages/..%2FandroidResource/AssetBundle/MasterCsvs/ResFileVersionInfo.csv", false, HttpStatusCode.NotFound)]
    [InlineData("pages/terms.html%00", false, HttpStatusCode.NotFound)]
    public void FilesNeedAuthorizationAndStayInsideTheirFolder(string path, bool isAuthorized, HttpStatusCode status) =>
        Assert.Equal(status, server.Get(Addresses.ResourcesUrlHead + path, isAuthorized ? Authorization : "Basic eDp5").Status);

    [Fact]
    public void MaintenanceReachesTheDocumentAndOnceThoseWhoPlay()
    {
        BareClient playing = new(server), atTheTitle = new(server);
        playing.Join();
        Assert.Equal("0", $"{Document()["is_maintenance"]}");
        Assert.Matches(@"^121\.[1-9]\d*$", $"{Document()["version"]}");

        var start = server.Now.AddMinutes(10);
        var maintenance = new Maintenance { Message = "工事中", Start = start, DebugPlayers = "7, 8" };
        server.Announce(maintenance);
        // The copy is another object with equal values. Announcing it again must not send the
        // message a second time, which the single push below proves.
        server.Announce(maintenance with { });

        // The start is still ten minutes away, so the document already shows the text but does not
        // yet report maintenance.
        Assert.Equal("0 1 工事中", $"{Document()["is_maintenance"]} {Document()["is_debug"]} {Document()["maintenanceStr"]}");
        // The list is given out without the space that was typed after the comma.
        Assert.Equal("7,8", server.Get(Addresses.DebugUserUrl, Authorization).Text);
        playing.Collect();
        atTheTitle.Collect();
        var content = Assert.Single(playing.Pushes)["content"]!;
        Assert.Equal(("工事中", start.ToUnixTimeMilliseconds()), ((string)content["content"]!, (long)content["startTime"]!));
        // This client has connected but not joined as a player, so no message is pushed to it.
        Assert.Empty(atTheTitle.Pushes);
    }

    private JsonNode Document() => JsonNode.Parse(server.Get(Addresses.MaintainUrl + "?5", Authorization).Text)!;
}

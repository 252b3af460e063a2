/*
 * Runs the HTTP and TCP clients against a real listener on the loopback address, with the test
 * itself playing the server. A test starts a request or connection, accepts it on the listener,
 * and then steps the host through Until, so that the client can take in what has arrived. Answer
 * plays a whole HTTP exchange up to the reply and leaves the socket to its caller, who decides
 * when the connection ends.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Yorunami.Engine.Tests;

public sealed class NetworkTests : HostTest
{
    /// <summary>
    /// Port 0 lets the system choose a free port, which can be read from Port once the listener has
    /// started.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public NetworkTests() => listener.Start();

    private int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    private string Url => $"http://127.0.0.1:{Port}/file";

    [Theory]
    [InlineData("200 OK\r\nContent-Length: 5\r\n\r\nhello", true, HttpFailure.None)]
    [InlineData("404 Not Found\r\nContent-Length: 5\r\n\r\nhello", true, HttpFailure.Status)]
    [InlineData("200 OK\r\nContent-Length: 9\r\n\r\nhello", true, HttpFailure.Transport)]
    [InlineData("200 OK\r\nContent-Length: 9\r\n\r\nhello", false, HttpFailure.TimedOut)]
    public void ADownloadAlwaysEndsAndLeavesAFileOnlyWhenWhole(string answer, bool hangsUp, HttpFailure failure)
    {
        // The folder does not exist yet, so a successful download has to create it.
        var file = Path.Combine(Device.ProfileFolder, "new folder", "file");
        var headers = new Dictionary<string, string> { ["Authorization"] = "Basic eDp5" };
        var request = Http.Download(Url, file, headers, timeout: hangsUp ? 30 : 2);
        using var peer = Answer(answer, out var asked);
        // Five of nine promised bytes end in Transport when the server closes its side, but in
        // TimedOut after 2 seconds when it stays silent. Shutting down only the sending side
        // leaves the socket itself open.
        if (hangsUp) peer.Shutdown(SocketShutdown.Send);

        Assert.True(Until(() => request.IsDone));
        Assert.Contains("Authorization: Basic eDp5", asked);
        Assert.Equal(failure, request.Failure);
        Assert.Equal(failure == HttpFailure.None ? "hello" : null, File.Exists(file) ? File.ReadAllText(file) : null);
    }

    [Fact]
    public void ARequestShowsItsProgressAndAnAbortEndsItInsideTheCall()
    {
        var request = Http.Get(Url);
        using var peer = Answer("200 OK\r\nContent-Length: 10\r\n\r\nhello", out _);
        // Five of ten bytes are exactly half, and the missing five keep the request unfinished
        // until the abort.
        Assert.True(Until(() => request.Progress == 0.5f));

        request.Abort();

        // No host step comes between the abort and this check, so Abort itself must set the result
        // and drop the text received so far.
        Assert.Equal((true, HttpFailure.Aborted, ""), (request.IsDone, request.Failure, request.Text));
    }

    [Fact]
    public void AConnectionIsLostOnlyAfterItsLastBytesWereTaken()
    {
        using var connection = Tcp.Connect("127.0.0.1", Port, TimeSpan.FromSeconds(30));
        connection.Send([7]);
        using (var peer = listener.AcceptSocket())
        {
            Assert.Equal(1, peer.Receive(new byte[9]));
            peer.Send([1, 2, 3]);
        }

        List<byte> received = [];
        // The piece is smaller than the three bytes sent, so it takes at least two calls of
        // Receive to get them, though the peer has already closed.
        var piece = new byte[2];
        Assert.True(Until(() =>
        {
            // The bytes are collected before the state is read, so none are missed in the round
            // that first reports the loss.
            received.AddRange(piece[..connection.Receive(piece)]);
            return connection.State == TcpState.Lost;
        }));
        Assert.Equal([1, 2, 3], received);
    }

    [Fact]
    public void WhatWasSentBeforeClosingArrives()
    {
        var connection = Tcp.Connect("127.0.0.1", Port, TimeSpan.FromSeconds(30));
        using var peer = new NetworkStream(listener.AcceptSocket(), ownsSocket: true);
        connection.Send("bye"u8.ToArray());
        connection.Dispose();

        // ReadToEnd returns only once the other side has closed, so this checks the end of the
        // connection as well as its bytes.
        Assert.Equal("bye", new StreamReader(peer).ReadToEnd());
    }

    [Fact]
    public void WhereNobodyListensBothKindsFail()
    {
        // Address and port are read before Stop, because a stopped listener no longer reports the
        // port it was given.
        var url = Url;
        var port = Port;
        listener.Stop();
        var connection = Tcp.Connect("127.0.0.1", port, TimeSpan.FromSeconds(30));
        // A text that is no address must also give a request that fails, not an exception from
        // Get.
        HttpRequest[] requests = [Http.Get(url), Http.Get("no address")];

        Assert.True(Until(() => connection.State == TcpState.Lost && requests.All(request => request.IsDone)));
        Assert.NotNull(connection.Error);
        Assert.All(requests, request => Assert.Equal(HttpFailure.Transport, request.Failure));
    }

    private bool Until(Func<bool> condition) => Host.RunUntil(condition, frames: 1800, realIo: true);

    /// <summary>
    /// One Receive is taken to hold the whole request, which suits the short requests here. The
    /// caller must dispose the returned socket.
    /// </summary>
    private Socket Answer(string answer, out string asked)
    {
        var peer = listener.AcceptSocket();
        var buffer = new byte[4096];
        asked = Encoding.ASCII.GetString(buffer, 0, peer.Receive(buffer));
        peer.Send(Encoding.ASCII.GetBytes("HTTP/1.1 " + answer));
        return peer;
    }
}

/*
 * Plays one download to its receiver, driven by Move once a frame. It fails if the line is cut,
 * the server is down or data stays away too long; otherwise it asks the server once, after a round
 * trip, and hands on the body in portions.
 */
using System.Text;

namespace Yorunami.TestHost;

/// <summary>One HTTP request on a <see cref="MemoryLine"/>.</summary>
internal sealed class MemoryFetch(MemoryLine line, HttpRequest request, IHttpReceiver receiver)
{
    private double lastData = Clock.RealTime;
    private ReadOnlyMemory<byte>? rest;

    public HttpRequest Request => request;

    public void Move()
    {
        var silence = Clock.RealTime - lastData;
        if (line.State == LineState.Cut || !line.Server.IsRunning)
        {
            receiver.Fail(HttpFailure.Transport, "No connection.");
            return;
        }

        if (silence > request.LongestSilence.TotalSeconds)
        {
            receiver.Fail(HttpFailure.TimedOut, "No data.");
            return;
        }

        // The time of the last data isn't touched here, so a line that stays silent ends in the
        // timeout above.
        if (line.State != LineState.Working) return;

        // The answer begins when the request has gone to the server and the first data has come back.
        var hasBegun = rest is not null;
        if (hasBegun || silence >= 2 * line.Delay) Carry(rest ?? Ask());
    }

    private byte[] Ask()
    {
        var answer = line.Server.Get(request.Url, request.Headers.GetValueOrDefault("Authorization"));
        if (line.Forged.TryGetValue(request.Url.Split('?')[0], out var text)) answer = answer with { Text = text, File = null };
        var body = answer.File is { } file ? File.ReadAllBytes(file) : Encoding.UTF8.GetBytes(answer.Text);
        receiver.Begin((int)answer.Status, body.Length);
        return body;
    }

    private void Carry(ReadOnlyMemory<byte> body)
    {
        // A body of 250 bytes at 100 a frame goes out as 100, 100 and 50, and an empty one ends at
        // once.
        var length = Math.Min(body.Length, line.BytesAFrame);
        receiver.Write(body[..length]);
        rest = body[length..];
        lastData = Clock.RealTime;
        if (length == body.Length) receiver.End();
    }
}

namespace Yorunami.Engine;

/// <summary>Where a driver puts a request's answer, from any thread. Calls after the request's end are ignored.</summary>
public interface IHttpReceiver
{
    /// <summary>Fires when the request has ended, for whatever reason: nothing more needs to be fetched.</summary>
    CancellationToken Ended { get; }

    void Begin(int status, long? length);

    void Write(ReadOnlyMemory<byte> bytes);

    void End();

    void Fail(HttpFailure failure, string error);
}

namespace Yorunami.Engine;

/// <summary>
/// Takes the answer to a request from the driver, which may call it on any thread. Calls after the request's end are ignored.
/// </summary>
public interface IHttpReceiver
{
    /// <summary>Cancelled once the request has ended for any reason, so that nothing more needs to be fetched.</summary>
    CancellationToken Ended { get; }

    void Begin(int status, long? length);

    void Write(ReadOnlyMemory<byte> bytes);

    void End();

    void Fail(HttpFailure failure, string error);
}

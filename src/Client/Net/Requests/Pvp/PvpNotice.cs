namespace Yorunami.Client;

/// <summary>A one-way request on the PVP connection.</summary>
public abstract class PvpNotice : NoReturnSendServiceAPI
{
    protected override void SetRemoter() => remoter = RemoteManager.PVPRemoter;
}

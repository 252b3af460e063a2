namespace Yorunami.Client;

/// <summary>A request on the PVP connection. Its reply only confirms it: what comes of it is pushed.</summary>
public abstract class PvpRequest : ServiceAPI
{
    /// <summary>Runs once the player has read why it was refused. No push will follow.</summary>
    public Action? Refused { get; set; }

    protected override void SetRemoter() => remoter = RemoteManager.PVPRemoter;

    protected override void SuccessCallBack(ResponseModel responseModel) { }

    protected override void AfterRefusal() => Refused?.Invoke();
}

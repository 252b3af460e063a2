namespace Yorunami.Client;

/// <summary>A request on the PVP connection. Its reply only confirms it: what comes of it is pushed.</summary>
public abstract class PvpRequest : ServiceAPI
{
    protected override void SuccessCallBack(ResponseModel responseModel) { }
}

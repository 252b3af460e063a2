namespace Yorunami.Client;

/// <summary>A request of the radio. Its lists arrive in the reply's update block.</summary>
public abstract class MusicRequest : ServiceAPI
{
    protected override void SuccessCallBack(ResponseModel responseModel) { }
}

namespace Yorunami.Client;

/// <summary>A request to the night stall. Its reply names a gift.</summary>
public abstract class GaybarApi : ServiceAPI
{
    public GaybarData? Gift { get; private set; }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var record = responseModel.API_INFO.Object("gaybar");
        if (record is null) Log.Err(responseModel.API_INFO.ToJsonString());
        if (record?["novraReceive"] is not null) Gift = new GaybarData(record);
    }
}

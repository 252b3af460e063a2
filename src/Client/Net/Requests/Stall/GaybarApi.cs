namespace Yorunami.Client;

/// <summary>A request about the night stall, where the player sees a scene and gets a gift.</summary>
public abstract class GaybarApi : ServiceAPI
{
    /// <summary>The gift and the scene before it, or null if the reply has none.</summary>
    public GaybarData? Gift { get; private set; }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var record = responseModel.API_INFO.Object("gaybar");
        if (record is null) Log.Err(responseModel.API_INFO.ToJsonString());
        if (record?["novraReceive"] is not null) Gift = new GaybarData(record);
    }
}

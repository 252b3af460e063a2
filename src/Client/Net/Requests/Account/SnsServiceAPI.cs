namespace Yorunami.Client;

/// <summary>Shows the messages for the failures that all requests about SNS accounts can have.</summary>
public abstract class SnsServiceAPI : ServiceAPI
{
    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.CODE_026) RefuseWith(LanguageManager.Get("bangdingshibai"));
        else if (responseModel.code == ApiInfoCode.CODE_024) RefuseWith(LanguageManager.Get(ApiInfoCode.CODE_024));
        else base.APIInfoCodeCheck(responseModel);
    }
}

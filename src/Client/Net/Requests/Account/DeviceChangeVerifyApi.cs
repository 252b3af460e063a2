/*
 * Uses one request for both purposes, with queryFlag telling the server which is meant. A refusal
 * whose code is in TextKeys shows that code's own message, and Refuse runs when the box is
 * answered; other codes go to the base class. An account in the reply is decoded into Account.
 */
namespace Yorunami.Client;

/// <summary>Takes an account over with its take-over code, or asks whose account that is.</summary>
public sealed class DeviceChangeVerifyApi : ServiceAPI
{
    private static readonly IReadOnlyDictionary<string, string> TextKeys = new Dictionary<string, string>
    {
        [ApiInfoCode.CODE_081] = "yinjicodeyouwu",
        [ApiInfoCode.CODE_082] = "yinjimimayouwu",
        [ApiInfoCode.CODE_083] = "yinjicodewufazaifaxingshoujishangshiyong",
    };

    public ChangeMobileVerifyInfo Account { get; } = new();

    public void SendChangeVerify(string code, string pass, bool isCheckOnly) => Launch(
        ApiPaths.DEVICE_CHANGE_VERIFY,
        ("deviceToken", Device.Id), ("leadCode", code), ("leadPass", pass), ("queryFlag", isCheckOnly), ProofBeforeLogin);

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (TextKeys.TryGetValue(responseModel.code, out var key)) SimpleMessageBox.Say(LanguageManager.Get(key), Refuse);
        else base.APIInfoCodeCheck(responseModel);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        // Without verifyInfo in the reply, Account keeps its initial empty texts and zeros.
        if (responseModel.API_INFO.Object("verifyInfo") is { } found) Account.Decode(found);
    }
}

namespace Yorunami.Client;

/// <summary>Buys something in the shop with a currency of the game.</summary>
public sealed class ShopBuyAPI : ServiceAPI
{
    public void requestFunction(int shopId) => Launch(ApiPaths.SHOP_BUYING, Me, ("shopId", shopId));

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        // A refusal because of the article's limit has a text of its own. All others get the same one.
        if (responseModel.code is ApiInfoCode.SUCCESS or ApiInfoCode.CODE_954)
            base.APIInfoCodeCheck(responseModel);
        else
            RefuseWith(LanguageManager.Get("shopBuyFailed"));
    }
}

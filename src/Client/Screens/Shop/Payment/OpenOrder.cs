namespace Yorunami.Client;

/// <summary>A purchase that the store has reported, until the server has settled it.</summary>
internal sealed class OpenOrder(StoreProduct product)
{
    private CommonChargeVerifyRequest? verification;

    public StoreProduct Product => product;

    public OrderState State =>
        verification is null ? OrderState.Reported
        : EngineObject.IsAlive(verification) ? OrderState.BeingVerified
        : OrderState.Unsettled;

    public void Verify(SceneObject carrier, Action<string?, StoreProduct> ended)
    {
        verification = carrier.Add<CommonChargeVerifyRequest>();
        verification.InitRequestData(product, ended);
    }
}

namespace Yorunami.Client;

/// <summary>A purchase that the store has reported and that the server has not settled yet.</summary>
internal sealed class OpenOrder(StoreProduct product)
{
    // The last request to the server. It is destroyed when it has ended.
    private CommonChargeVerifyRequest? verification;

    public StoreProduct Product => product;

    public OrderState State
    {
        get
        {
            if (verification is null) return OrderState.Reported;
            return EngineObject.IsAlive(verification) ? OrderState.BeingVerified : OrderState.Unsettled;
        }
    }

    public void Verify(SceneObject carrier, Action<string?, StoreProduct> ended)
    {
        verification = carrier.Add<CommonChargeVerifyRequest>();
        verification.InitRequestData(product, ended);
    }
}

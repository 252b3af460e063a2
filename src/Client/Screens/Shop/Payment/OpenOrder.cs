namespace Yorunami.Client;

/// <summary>A purchase that the store has reported and that the server has not settled yet.</summary>
internal sealed class OpenOrder(StoreProduct product)
{
    // The last request to the server, or null if there was none. It is destroyed when it has ended.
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

    /// <summary>Has the server verify the purchase.</summary>
    /// <param name="carrier">The object that gets the request as a component.</param>
    /// <param name="ended">
    /// Called at the end, with the code of the server's answer, such as <see cref="ApiInfoCode.SUCCESS"/>, or with null if there
    /// was no answer.
    /// </param>
    public void Verify(SceneObject carrier, Action<string?, StoreProduct> ended)
    {
        verification = carrier.Add<CommonChargeVerifyRequest>();
        verification.InitRequestData(product, ended);
    }
}

namespace Yorunami.Client;

/// <summary>
/// The dialog that asks the player before something is bought. If there is too little money, it says so instead of offering a
/// button to buy.
/// </summary>
public sealed class DealPanel : Component
{
    [Wired] public WareCard card = null!;
    [Wired] public ChangeStrip changes = null!;
    [Wired] public SceneObject enough = null!, lacking = null!;
    [Wired] public PriceTag buyBtn = null!;

    public Signal Accepted { get; } = new();

    public Signal Declined { get; } = new();

    public void Show(Ware ware, bool isEnough)
    {
        Owner.SetActive(true);
        card.Show(ware);
        changes.Show(ware.Changes);
        if (ware.Price.Currency is { } money) buyBtn.Show(money, ware.Price.Amount);
        enough.SetActive(isEnough);
        lacking.SetActive(!isEnough);
        UiSound.Dialog();
    }

    private void Accept() => Accepted.Invoke();

    private void Decline() => Declined.Invoke();
}

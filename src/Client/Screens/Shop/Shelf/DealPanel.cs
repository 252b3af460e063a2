namespace Yorunami.Client;

/// <summary>The dialog before a trade: the ware, its price, the balances, and either the button or what is lacking.</summary>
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
        if (ware.Price.Money is { } money) buyBtn.Show(money, ware.Price.Amount);
        enough.SetActive(isEnough);
        lacking.SetActive(!isEnough);
        UiSound.Dialog();
    }

    private void Accept() => Accepted.Invoke();

    private void Decline() => Declined.Invoke();
}

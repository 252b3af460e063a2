namespace Yorunami.Client;

/// <summary>Shows a price on a button. The price looks like the button's label, and gets grey with it.</summary>
public sealed class PriceTag : Component
{
    [Wired] public Button button = null!;
    [Wired] public Text label = null!;

    /// <summary>The word before the price, which may be empty.</summary>
    [Wired] public Text caption = null!;
    [Wired] public Counter price = null!;
    [Wired] public Image icon = null!;

    /// <summary>The colour of a price that the player can't pay.</summary>
    public Color shortColor;

    private int amount;
    private Func<int>? held;

    public void Show(Money money, int amount)
    {
        icon.Sprite = money.Icon;
        Show(amount, () => money.Owned);
    }

    /// <summary>Shows a price, and leaves the icon of the currency as it is.</summary>
    /// <param name="held">Returns how much the player has. Without it, the price is never short.</param>
    public void Show(int amount, Func<int>? held = null)
    {
        this.amount = amount;
        this.held = held;
        price.Show(amount);
    }

    protected override void OnEnabled() => OnLateFrame();

    protected override void OnLateFrame()
    {
        caption.Owner.SetActive(caption.Value != "");
        caption.Style = label.Style;
        caption.Color = label.Color;
        price.Style = label.Style;
        var isShort = button.Interactable && held?.Invoke() < amount;
        price.Color = isShort ? shortColor : label.Color;
    }
}

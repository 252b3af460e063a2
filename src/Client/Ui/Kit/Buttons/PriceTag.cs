namespace Yorunami.Client;

/// <summary>The price on a button. It is written as the button's label would be, so it greys with the button.</summary>
public sealed class PriceTag : Component
{
    [Wired] public Button button = null!;
    [Wired] public Text label = null!, caption = null!;
    [Wired] public Counter price = null!;
    [Wired] public Image icon = null!;

    /// <summary>For a price that the player can't pay.</summary>
    public Color shortColor;

    private int asked;
    private Func<int>? held;

    /// <summary>A price in something that the player's record counts.</summary>
    public void Show(Money money, int amount)
    {
        icon.Sprite = money.Icon;
        Show(amount, () => money.Owned);
    }

    /// <summary>A price under the icon that is set already.</summary>
    /// <param name="held">What the player has of it, which may change while the price stands there.</param>
    public void Show(int amount, Func<int>? held = null)
    {
        price.Show(asked = amount);
        this.held = held;
    }

    protected override void OnEnabled() => OnLateFrame();

    protected override void OnLateFrame()
    {
        caption.Owner.SetActive(caption.Value != "");
        caption.Style = price.Style = label.Style;
        caption.Color = label.Color;
        price.Color = held?.Invoke() < asked && button.Interactable ? shortColor : label.Color;
    }
}

namespace Yorunami.Client;

/// <summary>One card in the fan of the ticket tab. The chosen one rises above the others.</summary>
public sealed class Postcard : Component
{
    private const float Rise = 24, ChosenScale = 1.1f, Seconds = 0.12f;

    [Wired] public Toggle toggle = null!;
    [Wired] public AlphaGroup paper = null!;
    [Wired] public Counter count = null!;

    /// <summary>The ticket as buttons show it, and as the tab shows it large, in <see cref="tint"/>.</summary>
    [Wired] public Sprite picture = null!, largePicture = null!;

    public Color tint = Color.White;
    public GachaCurrencyType currency;

    public void ShowCount()
    {
        count.Show(currency.Held);
        paper.Tint = currency.Held > 0 ? Color.White : Palette.InkFaint;
    }

    public void Lift(bool isChosen)
    {
        paper.Transform.TweenAnchored(new Vector2(0, isChosen ? Rise : 0), Seconds);
        paper.Transform.TweenScale(isChosen ? ChosenScale : 1, Seconds);
        if (isChosen) Owner.Parent!.BringToFront();
    }
}

namespace Yorunami.Client;

/// <summary>
/// A postcard that stands for one colour of ticket on the gacha screen. The postcards form a fan, in which the chosen one rises
/// above the others.
/// </summary>
public sealed class Postcard : Component
{
    private const float Rise = 24, ChosenScale = 1.1f, Seconds = 0.12f;

    [Wired] public Toggle toggle = null!;
    [Wired] public AlphaGroup paper = null!;
    [Wired] public Counter count = null!;

    /// <summary>The small picture of the ticket, for buttons.</summary>
    [Wired] public Sprite picture = null!;

    /// <summary>The large picture of the ticket, which is shown in the colour <see cref="tint"/>.</summary>
    [Wired] public Sprite largePicture = null!;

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
        if (!isChosen) return;

        var spokeOfFan = Owner.Parent!;
        spokeOfFan.BringToFront();
    }
}

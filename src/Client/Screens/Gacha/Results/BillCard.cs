/*
 * Fills the card's face from a drawn unit at once, and leaves the turning and its sound to a
 * delayed call, with the number of stars deciding the rim, the shine and the sound.
 */
namespace Yorunami.Client;

/// <summary>A card in the <see cref="SeriesBill"/>, for one of the drawn units. It lies face down at first.</summary>
public sealed class BillCard : Component
{
    [Wired] public CardPicture picture = null!;
    [Wired] public Image rim = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public Text nameTxt = null!, lineTxt = null!;
    [Wired] public UnitStars stars = null!;
    [Wired] public SceneObject newMark = null!, shine = null!;
    [Wired] public Animator turning = null!;

    /// <summary>
    /// Kept from Show for Turn, which runs later and isn't given the unit.
    /// </summary>
    private bool isHeadliner;

    public void Show(UserUnitData unit, bool isNew, float secondsToTurn)
    {
        isHeadliner = unit.starLevel >= GachaProbabilityPanel.MostStars;
        picture.Sprite = unit.iconBig;
        picture.Shade = unit.elementalType.Tones.Deep;
        // The first arm that fits wins, so the highest limit must stay on top: 5 stars give gold
        // before silver is tested.
        rim.Color = unit.starLevel switch
        {
            >= GachaProbabilityPanel.MostStars => Palette.Gold,
            >= GachaEffect.LowestRareStars => Palette.Silver,
            _ => Palette.Copper,
        };
        element.Show(unit.elementalType);
        nameTxt.Value = unit.name;
        // Without master data for the unit, the line is left empty.
        lineTxt.Value = unit.mUnitData?.mUnitBase.serifText ?? "";
        stars.Show(unit);
        newMark.SetActive(isNew);
        shine.SetActive(isHeadliner);
        Delay(Turn, secondsToTurn);
    }

    private void Turn()
    {
        turning.Play("turn");
        UiSound.Play(isHeadliner ? "card-rare" : "card-turn");
    }
}

namespace Yorunami.Client;

/// <summary>One unit on the bill of a series. It lies face down until its turn.</summary>
public sealed class BillCard : Component
{
    [Wired] public CardPicture picture = null!;
    [Wired] public Image rim = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public Text nameTxt = null!, lineTxt = null!;
    [Wired] public UnitStars stars = null!;
    [Wired] public SceneObject newMark = null!, shine = null!;
    [Wired] public Animator turning = null!;

    private bool isHeadliner;

    public void Show(UserUnitData unit, bool isNew, float turnsAfter)
    {
        isHeadliner = unit.starLevel >= GachaProbabilityPanel.MostStars;
        (picture.Sprite, picture.Foot) = (unit.iconBig, unit.elementalType.Tones.Deep);
        rim.Color = isHeadliner ? Palette.Gold : unit.starLevel >= GachaEffect.FirstRareRank ? Palette.Silver : Palette.Copper;
        element.Show(unit.elementalType);
        (nameTxt.Value, lineTxt.Value) = (unit.name, unit.mUnitData?.mUnitBase.serifText ?? "");
        stars.Show(unit);
        newMark.SetActive(isNew);
        shine.SetActive(isHeadliner);
        Delay(Turn, turnsAfter);
    }

    private void Turn()
    {
        turning.Play("turn");
        UiSound.Play(isHeadliner ? "card-rare" : "card-turn");
    }
}

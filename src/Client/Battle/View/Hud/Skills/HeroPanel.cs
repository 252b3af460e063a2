/*
 * Shows the state of one hero. SkillBar calls Show in every frame, so the changing values are
 * refreshed each time, while TurnTo sets what depends only on who the hero is.
 */
namespace Yorunami.Client;

public sealed class HeroPanel : Component
{
    [Wired] public UnitItem portrait = null!;
    [Wired] public Text title = null!;
    [Wired] public Counter points = null!;
    [Wired] public Gauge hp = null!;
    [Wired] public Image energy = null!;
    [Wired] public BuffRow buffs = null!;

    public BattleHero? Unit { get; private set; }

    public void Show(BattleHero? hero)
    {
        Owner.SetActive(hero != null);
        if (hero == null) return;
        // This comes before hp.Show, so that the skipped glide is the one to the new hero's value.
        if (hero != Unit) TurnTo(hero);
        points.Show(hero.ShownHp, hero.mUnitLogic.maxHP);
        hp.Show(hero.ShownHp, hero.mUnitLogic.maxHP);
        energy.Fill = hero.mUnitLogic.GetEnergy();
    }

    private void TurnTo(BattleHero hero)
    {
        Unit = hero;
        buffs.Unit = hero;
        portrait.SetUnitData(hero.mUnitLogic.unitData);
        title.Value = hero.mUnitLogic.unitData.name;
        hp.SkipNextGlide();
    }
}

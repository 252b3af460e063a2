namespace Yorunami.Client;

/// <summary>
/// The presentation of a unit's new form, with its name and its stars. It holds its screen's lock until it ends.
/// </summary>
/// <param name="cues">The first sound is this with "01", the climax with "02".</param>
/// <param name="starRoot">The path of the star marks in the effect.</param>
public abstract class NewFormEffect(int effectListId, string cues, string starRoot) : GrowthEffect(effectListId, cues + "01")
{
    private const int MostStars = 6;

    public override void InitEffect()
    {
        base.InitEffect();
        if (!CanPlay)
        {
            CheckSkip();
            return;
        }
        ShowUnit();
        Delay(PlayAnimation, mEffectData!.lifeTime * 0.5f);
    }

    public override void PlayAnimation()
    {
        base.PlayAnimation();
        UiSound.Play(cues + "02-1");
        playMusic0202();
    }

    public void playMusic02() => UiSound.Play(cues + "02");

    public void playMusic0202() => UiSound.Play(cues + "02-2");

    protected abstract void Unlock(UnitAwakeManager locks);

    protected override void SetUnitNameAndStar()
    {
        if (unitData is not { } unit || effectGO == null) return;
        nameTxt = effectGO.GetInTree<Text>(includeInactive: true);
        nameTxt?.Value = unit.name;
        for (var stars = 1; stars <= MostStars; stars++)
        {
            effectGO.Find($"{starRoot}UI_star{stars:00}")?.SetActive(unit.starLevel == stars && !unit.isEvolution);
            effectGO.Find($"{starRoot}UI_star{stars:00}_evo")?.SetActive(unit.starLevel == stars && unit.isEvolution);
        }
        effectGO.Get<GrowthFilm>()?.Cast(unit, unit3DModel);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Unlock(UnitAwakeManager.GetInstance());
    }
}

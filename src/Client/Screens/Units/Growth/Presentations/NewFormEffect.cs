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
        (star01, star02, star03, star04, star05) = SetStarMarks(unit, isEvolved: false);
        (star01_evo, star02_evo, star03_evo, star04_evo, star05_evo) = SetStarMarks(unit, isEvolved: true);
        effectGO.Get<GrowthFilm>()?.Cast(unit, unit3DModel);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Unlock(UnitAwakeManager.GetInstance());
    }

    /// <summary>Of one colour's marks only that of the unit's stars shows, and only if the colour is the unit's.</summary>
    private (SceneObject?, SceneObject?, SceneObject?, SceneObject?, SceneObject?) SetStarMarks(UserUnitData unit, bool isEvolved)
    {
        var marks = Enumerable.Range(1, MostStars)
            .Select(stars => effectGO!.Find($"{starRoot}UI_star{stars:00}{(isEvolved ? "_evo" : "")}")).ToList();
        foreach (var (index, mark) in marks.Index())
            mark?.SetActive(unit.starLevel == index + 1 && unit.isEvolution == isEvolved);
        return (marks[0], marks[1], marks[2], marks[3], marks[4]);
    }
}

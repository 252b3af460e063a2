namespace Yorunami.Client;

/// <summary>
/// The presentation of a unit's new form, with its name and its stars. Until it ends, the screen that has started it can't close.
/// </summary>
/// <param name="cues">
/// The beginning of the sounds' names. The name of the first sound ends with "01", and the names of the two sounds of the climax
/// end with "02-1" and "02-2".
/// </param>
public abstract class NewFormEffect(int effectListId, string cues, string starsPath) : GrowthEffect(effectListId, cues + "01")
{
    private const int MostStars = 6;

    public override void InitEffect()
    {
        base.InitEffect();
        if (!CanPlay)
        {
            // Ends the presentation at once.
            CheckSkip();
            return;
        }
        ShowUnit();

        var secondsUntilClimax = mEffectData!.lifeTime * 0.5f;
        Delay(PlayAnimation, secondsUntilClimax);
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

        // The first text in the film's template is the one for the name.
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

    // Shows only the mark with as many stars as the unit has. Evolved units have marks of their own. The first five marks are
    // returned, since the base class has no field for the sixth.
    private (SceneObject?, SceneObject?, SceneObject?, SceneObject?, SceneObject?) SetStarMarks(UserUnitData unit, bool isEvolved)
    {
        var ending = isEvolved ? "_evo" : "";
        var numbers = Enumerable.Range(1, MostStars);
        var marks = numbers.Select(stars => effectGO!.Find($"{starsPath}UI_star{stars:00}{ending}")).ToList();
        foreach (var (index, mark) in marks.Index())
            mark?.SetActive(unit.starLevel == index + 1 && unit.isEvolution == isEvolved);
        return (marks[0], marks[1], marks[2], marks[3], marks[4]);
    }
}

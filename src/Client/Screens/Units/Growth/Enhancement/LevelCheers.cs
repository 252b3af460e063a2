namespace Yorunami.Client;

/// <summary>The labels and effects that celebrate an enhancement: a new level, the top level, and a great success.</summary>
public sealed class LevelCheers : Component
{
    [Wired] public Animator levelUpImg = null!, levelUpLuckImg = null!;
    [Wired] public SceneObject levelMaxImg = null!;

    /// <summary>The rings around the unit's ear while the materials, which look like musical notes, arrive there.</summary>
    [Wired] public SceneObject listening = null!;

    [Wired] public SceneObject sparks = null!;

    public void Listen() => ShowAnew(listening);

    /// <summary>Celebrates the first new level of an enhancement.</summary>
    public void PlayerLevelUpMovie() => Play(levelUpImg, "first");

    /// <summary>Celebrates each further new level.</summary>
    public void PlayerLevelUpLightMovie()
    {
        Play(levelUpImg, "further");
        ShowAnew(sparks);
    }

    public void ShowLuckMovie()
    {
        Play(levelUpLuckImg, "burst");
        UiSound.Play("rank-up");
    }

    /// <summary>Ends the celebration. The label of a new level or of the top level stays.</summary>
    public void End(bool gainedLevel, bool isTop)
    {
        levelMaxImg.SetActive(isTop);
        levelUpImg.Owner.SetActive(gainedLevel && !isTop);
        if (gainedLevel) ShowAnew(sparks);

        // With this, the label of a great success stops blinking and fades.
        levelUpLuckImg.SetInteger("Over", 1);
    }

    public void ClearLevelUpStyle()
    {
        levelUpLuckImg.SetInteger("Over", 0);
        foreach (var part in (SceneObject[])[levelUpImg.Owner, levelUpLuckImg.Owner, levelMaxImg, listening, sparks])
            part.SetActive(false);
    }

    private static void Play(Animator label, string clip)
    {
        label.Owner.SetActive(true);
        label.Play(clip);
    }

    private static void ShowAnew(SceneObject part)
    {
        part.SetActive(false);
        part.SetActive(true);
    }
}

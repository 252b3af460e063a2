namespace Yorunami.Client;

/// <summary>What celebrates an enhancement: the labels of a new level and of the top level, and the great success.</summary>
public sealed class LevelCheers : Component
{
    [Wired] public Animator levelUpImg = null!, levelUpLuckImg = null!;
    [Wired] public SceneObject levelMaxImg = null!;

    /// <summary>Rings around the unit's ear while the notes arrive, and sparks at every level.</summary>
    [Wired] public SceneObject listening = null!, sparks = null!;

    public void Listen() => ShowAnew(listening);

    public void PlayerLevelUpMovie() => Play(levelUpImg, "first");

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

    /// <summary>The label stays. A great success fades slowly: after a single filling nobody could have read it yet.</summary>
    public void End(bool gainedLevel, bool isTop)
    {
        levelMaxImg.SetActive(isTop);
        levelUpImg.Owner.SetActive(gainedLevel && !isTop);
        if (gainedLevel) ShowAnew(sparks);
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

namespace Yorunami.Client;

/// <summary>What stands behind all panels of the result: the city, the band's leader and the header.</summary>
public sealed class ResultBackdrop : Component
{
    [Wired] public AlphaGroup group = null!;
    [Wired] public Text titleTxt = null!, leaderName = null!;
    [Wired] public FigureStand leader = null!;
    [Wired] public SceneObject nameplate = null!, rays = null!;

    /// <summary>The place in the header where the banner comes to rest.</summary>
    [Wired] public Transform stamp = null!;

    /// <summary>Paints the figure ahead of time: that takes longer than a frame.</summary>
    public void Prepare(UserUnitData? unit, bool isWin)
    {
        nameplate.SetActive(unit is not null);
        rays.SetActive(isWin);
        leaderName.Value = unit?.name ?? "";
        leader.Show(unit?.structureData);
        leader.Keep(isWin ? FigureStates.Rest : FigureStates.Sad);
    }

    public void FadeIn(float seconds, Action finished)
    {
        Owner.SetActive(true);
        group.Alpha = 0;
        group.TweenAlpha(1, seconds).Eased(Ease.Linear).OnComplete(finished);
    }
}

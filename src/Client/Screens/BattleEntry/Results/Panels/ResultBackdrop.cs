namespace Yorunami.Client;

/// <summary>The picture behind all panels of the result: the place of the fight, the team's leader and the header.</summary>
public sealed class ResultBackdrop : Component
{
    [Wired] public AlphaGroup group = null!;
    [Wired] public Text titleTxt = null!, leaderName = null!;
    [Wired] public FigureStand leader = null!;
    [Wired] public SceneObject nameplate = null!;
    [Wired] public StagePicture place = null!;
    [Wired] public Breeze air = null!;

    public Color afterVictory, afterDefeat;

    /// <summary>The place in the header to which the banner's letters move.</summary>
    [Wired] public Transform stamp = null!;

    /// <summary>Paints the place and the leader before they are shown, because that takes longer than a frame.</summary>
    public void Prepare(BattleData battle, bool isWin)
    {
        var unit = battle.friends.FirstOrDefault();
        ShowPlace(battle.questData, isWin);
        nameplate.SetActive(unit is not null);
        leaderName.Value = unit?.name ?? "";
        leader.Show(unit?.structureData);
        leader.Keep(isWin ? FigureStates.Win : FigureStates.Sad);
    }

    private void ShowPlace(BattleQuestData? fought, bool isWin)
    {
        if (fought is null) return;
        place.Color = fought.Light * (isWin ? afterVictory : afterDefeat);
        place.Art = ResoucesManage.Load<StageArt>(fought.battleScene);

        // The same things float through the air as on the battle's stage.
        if (place.Art is { } stage) air.Carry(stage);
    }

    public void Cheer() => leader.Play(FigureStates.Win);

    public void FadeIn(float seconds, Action finished)
    {
        Owner.SetActive(true);
        group.Alpha = 0;
        group.TweenAlpha(1, seconds).Eased(Ease.Linear).OnComplete(finished);
    }
}

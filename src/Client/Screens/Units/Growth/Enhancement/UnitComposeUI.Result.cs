namespace Yorunami.Client;

// The presentation of an enhancement. Until its last step, the property "data" has the unit as it was before.
public sealed partial class UnitComposeUI
{
    private const string GaugeCue = "_13_Gauge";

    private const float SecondsBetweenMaterials = 0.08f;

    // Materials that are still running at that time stay visible until they arrive.
    private const float SecondsUntilSlotsClear = 0.5f;

    [Wired] public LevelCheers cheers = null!;
    [Wired] public SceneObject skipBtn = null!;

    /// <summary>The seconds that one filling of the bar takes.</summary>
    public float speed = 0.5f;

    private bool isSkipLevelUp;

    protected override void Present(UserUnitData grown)
    {
        var old = data!;
        Manager.oldComposeData = old;
        EngineLog.QuietWarning($"强化前魔灵等级经验:{old.lv} : {old.exp}");
        EngineLog.QuietWarning($"强化后魔灵等级经验:{grown.lv} : {grown.exp}");
        ShowMaterialClearEff();
        StartRoutine(ShowUpDataMovie(old, grown));
    }

    // The tutorial waits for the end of the enhancement, also if it has failed.
    protected override void OnRequestFailed()
    {
        base.OnRequestFailed();
        EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing);
    }

    private void SkipLeveUpEvent()
    {
        UiSound.Tap();
        isSkipLevelUp = true;
    }

    private void ShowMaterialClearEff()
    {
        EngineLog.QuietWarning("清空材料特效..");
        for (var i = 0; i < materialDataList.Count; i++) materialSlots[i].RunIntoEar(i * SecondsBetweenMaterials);
        Delay(ClearMaterialList, SecondsUntilSlotsClear);
    }

    private IEnumerable<Wait> ShowUpDataMovie(UserUnitData old, UserUnitData grown)
    {
        var gainsLevel = grown.lv > old.lv;
        isSkipLevelUp = false;
        skipBtn.SetActive(gainsLevel);
        cheers.Listen();
        if (Manager.isLucky) cheers.ShowLuckMovie();
        if (gainsLevel) cheers.PlayerLevelUpMovie();
        yield return Fill(gainsLevel ? 1 : LevelGauge.ShareOf(grown));

        for (var level = old.lv + 1; level < grown.lv && !isSkipLevelUp; level++)
        {
            UiSound.Play(LevelGauge.LevelUpCue);
            cheers.PlayerLevelUpLightMovie();

            // When the materials are cleared, the unit's old values are shown once more. So the new values have to wait for that.
            yield return Wait.Until(() => materialDataList.Count == 0);
            var experience = Growth.ExpAtStartOf(level, UserUnitData.TotalExpToLeave);
            ShowLevelReached(old.Grown(old.mUnitId, level, experience));
            yield return Fill(1);
        }
        levelUpEndEvent(grown, gainsLevel);
    }

    private void ShowLevelReached(UserUnitData unit)
    {
        gauge.SetNowExp(unit);
        unitComCp.SetNextUnit(unit);
    }

    private Wait Fill(float share)
    {
        UiSound.Play(GaugeCue);
        return Wait.For(gauge.expBarImg.TweenFill(share, speed).Eased(Ease.Linear));
    }

    private void levelUpEndEvent(UserUnitData grown, bool gainedLevel)
    {
        var isTop = grown.lv >= grown.maxLevel;
        skipBtn.SetActive(false);
        cheers.End(gainedLevel, isTop);

        // At the top level, SetMainUnitData plays this sound.
        if (gainedLevel && !isTop) UiSound.Play(LevelGauge.LevelUpCue);

        // If the presentation was short, the materials haven't been cleared yet.
        CancelDelayed(ClearMaterialList);
        materialDataList.Clear();
        isComposeing = false;
        SetMainUnitData(grown);
        if (gainedLevel) (nowUnitItem as FigureItem)?.UsedStand.Play(FigureStates.Win);

        // Since the server's reply, the list of units is being built anew. The screen stays covered until the list is ready.
        uiMask.SetActive(!listIsInitComplete);
        EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing);
    }
}

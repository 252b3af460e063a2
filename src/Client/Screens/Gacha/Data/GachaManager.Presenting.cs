namespace Yorunami.Client;

// From the reply to the results.
public sealed partial class GachaManager
{
    private HashSet<string> heldBefore = [];

    public GachaResultsShowUI? gachaResultUI { get; set; }

    /// <summary>One serves all units of a series.</summary>
    public GachaEffect? gachaEffect { get; private set; }

    /// <summary>The units of the last draw, in the order of the reply.</summary>
    public List<UserUnitData> userUnitDataList { get; private set; } = [];

    /// <summary>How many of them have been handed to the presentation.</summary>
    public int showGachaMultipleCnt { get; private set; }

    /// <summary>With this unit of the last draw, the player has met its kind for the first time.</summary>
    public bool IsFirstMeeting(UserUnitData unit) =>
        !heldBefore.Contains($"{unit.mUnitData?.mUnitBaseId}")
        && userUnitDataList.Find(each => each.mUnitId == unit.mUnitId) == unit;

    public void ShowGachaMultipleResuleUIEventOneByOne()
    {
        if (showGachaMultipleCnt >= userUnitDataList.Count) return;
        var unit = userUnitDataList[showGachaMultipleCnt++];
        if (gachaEffect == null) AddEffect();
        else if (showGachaMultipleCnt > 1) gachaEffect.LoadForNextUnit();

        if (userUnitDataList.Count == 1) Results()?.SetData(unit);
        else if (showGachaMultipleCnt < userUnitDataList.Count) Results()?.SetDataMultiple(unit);
        else Results()?.SetDataMultipleFinish(unit);
        Present(unit);
    }

    /// <summary>The rest of the series is owned already, and is told of without its presentation.</summary>
    public void PassOverTheRest()
    {
        while (showGachaMultipleCnt < userUnitDataList.Count) Announce(userUnitDataList[showGachaMultipleCnt++]);
    }

    /// <summary>Until all of the draw has been seen, the next start would tell of it.</summary>
    public void NoteSeen()
    {
        if (showGachaMultipleCnt == userUnitDataList.Count) GreetingSeenApi.See(Greeting.LastDraw);
    }

    public void DestroyGachaEffect()
    {
        if (gachaEffect != null) gachaEffect.Destroy();
        gachaEffect = null;
    }

    /// <summary>Replaces the presentation with a new one.</summary>
    public void DestroyGachaEffectMulti()
    {
        DestroyGachaEffect();
        AddEffect();
    }

    private static void Announce(UserUnitData unit) => ChatManager.AnnounceUnit(unit.mUnitId, unit.starLevel);

    // It loads while the request travels.
    private void PrepareSummon()
    {
        heldBefore = [.. DataManage.GetInstance().heldUnitList];
        DestroyGachaEffectMulti();
    }

    private void AddEffect()
    {
        gachaEffect = SceneConstant.UIContainer.Add<GachaEffect>();
        gachaEffect.SetEffectId(lastGachaData?.mEffectId ?? 0);
        gachaEffect.Revealed = () => gachaResultUI?.LetUnitEnter();
        gachaEffect.Seen = () => gachaResultUI?.OfferTheWayOn();
    }

    // After the results screen has the unit: a presentation without an effect ends inside this call.
    private void Present(UserUnitData unit)
    {
        Log.Warning($"Gacha成功:{unit.mUnitId}   name:{unit.name} starLevel:{unit.starLevel}");
        gachaEffect!.Place = (showGachaMultipleCnt, userUnitDataList.Count);
        gachaEffect.SetGachaResult(unit, unit.starLevel);
        Announce(unit);
    }

    private GachaResultsShowUI? Results()
    {
        if (gachaResultUI == null || gachaResultUI.IsClosed)
            gachaResultUI = InstantiateController.Open<GachaResultsShowUI>(PrefabPaths.GACHA_RESULE_UI_PATH);
        return gachaResultUI;
    }

    // The button that has ended the summon may lead on within this very call.
    private void GachaEffectFinish(EngineEvent e)
    {
        draw?.Stop();
        if (gachaEffect != null) gachaEffect.FinishEffectCallBack();
        if (gachaResultUI == null) return;
        gachaResultUI.ResetModelAngle();
        gachaResultUI.OfferTheWayOn();
    }
}

namespace Yorunami.Client;

// Each drawn unit appears in a film, the summon, and then on the results screen. The units of a multiple draw are called a
// series.
public sealed partial class GachaManager
{
    private HashSet<string> kindsMetBefore = [];

    public GachaResultsShowUI? gachaResultUI { get; set; }

    /// <summary>The summon that presents the drawn units, or null if none plays. All units of a series share it.</summary>
    public GachaEffect? gachaEffect { get; private set; }

    /// <summary>The units of the last draw, in the order of the reply.</summary>
    public List<UserUnitData> userUnitDataList { get; private set; } = [];

    /// <summary>How many units of the last draw have been presented, including the present one.</summary>
    public int showGachaMultipleCnt { get; private set; }

    /// <summary>
    /// Whether the player had never met this unit's kind before the last draw. If the draw has brought several units of the kind,
    /// this is true only for the first of them.
    /// </summary>
    public bool IsFirstMeeting(UserUnitData unit)
    {
        var kind = unit.mUnitData?.mUnitBaseId;
        var firstOfDraw = userUnitDataList.Find(each => each.mUnitData?.mUnitBaseId == kind);
        return firstOfDraw == unit && !kindsMetBefore.Contains($"{kind}");
    }

    /// <summary>Presents the next unit of the last draw.</summary>
    public void ShowGachaMultipleResuleUIEventOneByOne()
    {
        if (showGachaMultipleCnt >= userUnitDataList.Count) return;
        var unit = userUnitDataList[showGachaMultipleCnt];
        showGachaMultipleCnt++;

        // For the first unit, PrepareSummon has begun to load the summon already.
        if (gachaEffect == null) AddEffect();
        else if (showGachaMultipleCnt > 1) gachaEffect.LoadForNextUnit();

        var results = OpenResults();
        if (userUnitDataList.Count == 1) results?.SetData(unit);
        else if (showGachaMultipleCnt < userUnitDataList.Count) results?.SetDataMultiple(unit);
        else results?.SetDataMultipleFinish(unit);
        Present(unit);
    }

    public void PassOverTheRest()
    {
        foreach (var unit in userUnitDataList.Skip(showGachaMultipleCnt)) Announce(unit);
        showGachaMultipleCnt = userUnitDataList.Count;
    }

    /// <summary>
    /// Tells the server that the player has seen the last draw, if all its units have been presented. Until then, the game shows
    /// the drawn units again at its next start.
    /// </summary>
    public void NoteSeen()
    {
        if (showGachaMultipleCnt == userUnitDataList.Count) GreetingSeenApi.See(Greeting.LastDraw);
    }

    public void DestroyGachaEffect()
    {
        if (gachaEffect != null) gachaEffect.Destroy();
        gachaEffect = null;
    }

    /// <summary>Begins to load a new summon, in place of the one that plays.</summary>
    public void DestroyGachaEffectMulti()
    {
        DestroyGachaEffect();
        AddEffect();
    }

    private static void Announce(UserUnitData unit) => ChatManager.AnnounceUnit(unit.mUnitId, unit.starLevel);

    // Called when the request for the draw has been sent. So the summon is loaded while the game waits for the reply.
    private void PrepareSummon()
    {
        // Despite its name, heldUnitList has the kinds of all units that the player has ever had.
        kindsMetBefore = [.. DataManage.GetInstance().heldUnitList];
        DestroyGachaEffectMulti();
    }

    private void AddEffect()
    {
        gachaEffect = SceneConstant.UIContainer.Add<GachaEffect>();
        gachaEffect.SetEffectId(lastGachaData?.mEffectId ?? 0);
        gachaEffect.Revealed = () => gachaResultUI?.LetUnitEnter();
        gachaEffect.Seen = () => gachaResultUI?.OfferTheWayOn();
    }

    // The results screen must have the unit before this is called, because a summon whose film is missing ends within this call.
    private void Present(UserUnitData unit)
    {
        Log.Warning($"Gacha成功:{unit.mUnitId}   name:{unit.name} starLevel:{unit.starLevel}");
        gachaEffect!.Place = (showGachaMultipleCnt, userUnitDataList.Count);
        gachaEffect.SetGachaResult(unit, unit.starLevel);
        Announce(unit);
    }

    private GachaResultsShowUI? OpenResults()
    {
        if (gachaResultUI == null || gachaResultUI.IsClosed)
            gachaResultUI = InstantiateController.Open<GachaResultsShowUI>(PrefabPaths.GACHA_RESULE_UI_PATH);
        return gachaResultUI;
    }

    // Called when the player has ended the summon by a tap, or when its film is missing.
    private void GachaEffectFinish(EngineEvent e)
    {
        // Ends the draw now, and not in a later frame, because the same tap may already begin the next draw.
        draw?.Stop();
        if (gachaEffect != null) gachaEffect.FinishEffectCallBack();
        if (gachaResultUI == null) return;
        gachaResultUI.ResetModelAngle();
        gachaResultUI.OfferTheWayOn();
    }
}

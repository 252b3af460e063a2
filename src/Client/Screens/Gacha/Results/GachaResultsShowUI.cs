namespace Yorunami.Client;

/// <summary>
/// The results screen of a gacha draw: the drawn unit, and buttons that lead on. It opens beneath the summon, and stays empty
/// until the summon reveals the unit.
/// </summary>
public sealed class GachaResultsShowUI : ScreenView
{
    private const float FanfareSeconds = 6;

    [Wired] public UnitEntrance entrance = null!;
    [Wired] public DrawnUnitSheet sheet = null!;
    [Wired] public DrawAgainButtons again = null!;
    [Wired] public SceneObject actions = null!, CloseBtn = null!, billPlace = null!, counter = null!;

    /// <summary>Leads to the next unit of the draw. Despite its name, it has nothing to do with coins.</summary>
    [Wired] public Button coinButtonNext = null!;

    [Wired] public Button skipBtn = null!, billBtn = null!, okBtn = null!;
    [Wired] public Text placeTxt = null!, ofTxt = null!;

    // The overview of all drawn units, which looks like the bill of a concert. Null until the player asks for it.
    private SeriesBill? bill;
    private Page page;

    public GachaResultsShowUI() => opensCovered = true;

    private enum Page
    {
        SingleUnit,
        UnitBeforeOthers,
        LastUnit,
        Bill,
    }

    public UserUnitData? data { get; private set; }

    protected override bool MayClose => !Manager.IsDrawing && HasButtons;

    private static GachaManager Manager => GachaManager.GetInstance();

    private bool HasButtons
    {
        get;
        set
        {
            field = value;
            actions.SetActive(value);
            CloseBtn.SetActive(value);
        }
    }

    public void SetData(UserUnitData? unit) => Display(unit, Page.SingleUnit);

    public void SetDataMultiple(UserUnitData? unit) => Display(unit, Page.UnitBeforeOthers);

    public void SetDataMultipleFinish(UserUnitData? unit) => Display(unit, Page.LastUnit);

    public void ResetModelAngle() => entrance.ModelCont.Transform.LocalAngles = Vector3.Zero;

    /// <summary>Called when the summon has reached its white light.</summary>
    public void LetUnitEnter()
    {
        if (entrance.Owner.ActiveSelf) return;
        entrance.Owner.SetActive(true);
        Delay(ResumeMusic, FanfareSeconds);
    }

    /// <summary>Called when the summon is over, or waits only for the tap that ends it.</summary>
    public void OfferTheWayOn()
    {
        LetUnitEnter();
        HasButtons = true;
        Manager.NoteSeen();
    }

    public override void Close()
    {
        EndSummon();
        base.Close();
    }

    public void OnGachaEvent() => DrawAgain(Manager.SendGachaRequest);

    public void OnGachaMultipleEvent() => DrawAgain(Manager.SendGachaMultipleRequest);

    public void OnGachaEvent100() => DrawForPoints(GachaCurrencyType.gachaPT100);

    public void OnGachaEvent1000() => DrawForPoints(GachaCurrencyType.gachaPT1000);

    public void OnGachaEvent10000() => DrawForPoints(GachaCurrencyType.gachaPT10000);

    public void OnGachaNextEvent()
    {
        UiSound.Tap();
        EndSummon();
        Manager.ShowGachaMultipleResuleUIEventOneByOne();
    }

    /// <summary>
    /// Closes the screen. If units of the draw haven't been presented yet, this shows the overview of all units instead.
    /// </summary>
    public void GoBack()
    {
        if (page == Page.UnitBeforeOthers) ShowBill();
        else Close();
    }

    public IEnumerable<Wait> DestoryEffect()
    {
        yield return Wait.NextFrame;
        Manager.DestroyGachaEffect();
        yield return Wait.Seconds(2);
        Manager.ShowGachaMultipleResuleUIEventOneByOne();
    }

    protected override void OnClosing() => CancelDelayed(ResumeMusic);

    protected override void OnClosed()
    {
        Manager.PassOverTheRest();
        Manager.DestroyGachaEffect();
        Manager.gachaResultUI = null;
    }

    // When the buttons of this screen appear, the summon may still wait for the tap that ends it. A tap on a button counts as
    // that tap, so each button first ends the summon.
    private void EndSummon()
    {
        if (HasButtons && Manager.gachaEffect != null) Manager.gachaEffect.SkipIfAllowed();
    }

    private void DrawForPoints(GachaCurrencyType currency)
    {
        UiSound.Tap();
        EndSummon();

        // Setting the currency chooses a gacha that is open now. So the checks of DrawAgain aren't needed.
        Manager.GachaCostType = currency;
        Manager.SendGachaRequest();
    }

    private void ResumeMusic()
    {
        // A story scene and the summon of the next unit have other music.
        if (NovraManager.Instance is { IsPlaying: true })
        {
            Delay(ResumeMusic, 1);
            return;
        }

        var isNextSummonPlaying = Manager.gachaEffect is { IsBuildingUp: true };
        if (!isNextSummonPlaying) SoundControll.GetInstance().CreateSound(GachaUI.Music, isInGraualy: true);
    }

    private void DrawAgain(Action askToDraw)
    {
        UiSound.Tap();
        EndSummon();
        if (Manager.IsUsedUp(Manager.lastGachaData))
        {
            Offers.Notice(LanguageManager.Get("beginGachaLimit"), Close).Show();
            return;
        }

        // If the gacha has closed, the manager has chosen another gacha. But the button still shows the price of the closed one.
        var hasClosed = Manager.gachaData != Manager.lastGachaData;
        if (hasClosed) GachaManager.TellClosed();
        else askToDraw();
    }

    private void Display(UserUnitData? unit, Page next)
    {
        if (unit is null)
        {
            Log.Err("SetDataなし");
            return;
        }

        data = unit;
        Subject.Set(Owner, unit);
        CancelDelayed(ResumeMusic);
        entrance.Owner.SetActive(false);
        HasButtons = false;
        if (bill != null) bill.Owner.Destroy();

        counter.SetActive(next != Page.SingleUnit);
        placeTxt.Value = $"{Manager.showGachaMultipleCnt}";
        ofTxt.Value = $"/ {Manager.userUnitDataList.Count}";
        TurnTo(next);
        StopRoutines();
        StartRoutine(Fill(unit));
    }

    // The work is spread over some frames, so that the summon above doesn't falter.
    private IEnumerable<Wait> Fill(UserUnitData unit)
    {
        yield return Wait.NextFrame;
        entrance.Show(unit, Manager.IsFirstMeeting(unit));
        yield return Wait.NextFrame;
        sheet.Show(unit);
    }

    private void TurnTo(Page next)
    {
        page = next;
        var hasMoreUnits = page == Page.UnitBeforeOthers;
        coinButtonNext.Owner.SetActive(hasMoreUnits);
        skipBtn.Owner.SetActive(hasMoreUnits);
        billBtn.Owner.SetActive(page == Page.LastUnit);
        okBtn.Owner.SetActive(page is Page.SingleUnit or Page.Bill);
        if (hasMoreUnits) again.Hide();
        else again.Show(Manager.GachaCostType, isSeries: page != Page.SingleUnit);
    }

    private void ShowBill()
    {
        UiSound.Tap();
        EndSummon();
        Manager.PassOverTheRest();
        Manager.NoteSeen();
        entrance.Owner.SetActive(false);
        bill = ResoucesManage.LoadPrefab<SeriesBill>(PrefabPaths.GACHA_BILL_PATH, billPlace);
        bill?.Show(Manager.userUnitDataList, Manager.lastGachaData);
        Subject.Set(Owner, bill);
        TurnTo(Page.Bill);
    }
}

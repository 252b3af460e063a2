namespace Yorunami.Client;

/// <summary>
/// The unit just drawn, and the ways on from it. It opens beneath the summon and stays dark until that shows the unit.
/// </summary>
public sealed class GachaResultsShowUI : ScreenView
{
    private const float FanfareSeconds = 6;

    [Wired] public UnitEntrance entrance = null!;
    [Wired] public DrawnUnitSheet sheet = null!;
    [Wired] public DrawAgainButtons again = null!;
    [Wired] public SceneObject actions = null!, CloseBtn = null!, billPlace = null!, counter = null!;
    [Wired] public Button coinButtonNext = null!, skipBtn = null!, billBtn = null!, okBtn = null!;
    [Wired] public Text placeTxt = null!, ofTxt = null!;

    private SeriesBill? bill;

    public GachaResultsShowUI() => opensCovered = true;

    public UserUnitData? data { get; private set; }

    protected override bool MayClose => !Manager.IsDrawing && actions.ActiveSelf;

    private static GachaManager Manager => GachaManager.GetInstance();

    public void SetData(UserUnitData? unit) => Display(unit, isSeries: false, isLast: true);

    public void SetDataMultiple(UserUnitData? unit) => Display(unit, isSeries: true, isLast: false);

    public void SetDataMultipleFinish(UserUnitData? unit) => Display(unit, isSeries: true, isLast: true);

    public void ResetModelAngle() => entrance.ModelCont.Transform.LocalAngles = Vector3.Zero;

    /// <summary>The summon has reached its white light.</summary>
    public void LetUnitEnter()
    {
        if (entrance.Owner.ActiveSelf) return;
        entrance.Owner.SetActive(true);
        Delay(ResumeMusic, FanfareSeconds);
    }

    /// <summary>The summon is over, or only waits for the tap that ends it.</summary>
    public void OfferTheWayOn()
    {
        LetUnitEnter();
        actions.SetActive(true);
        CloseBtn.SetActive(true);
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

    /// <summary>Nobody leaves a series without having seen what it brought.</summary>
    public void GoBack()
    {
        if (skipBtn.Owner.ActiveSelf) ShowBill();
        else Close();
    }

    /// <summary>Goes on to the next unit with a presentation of its own, once the old one has faded.</summary>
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
        GlobalManager.GetInstance().CheckedIsNewDay();
    }

    // A tap on a button ends the summon like any other, but before the button leads on.
    private void EndSummon()
    {
        if (actions.ActiveSelf && Manager.gachaEffect != null) Manager.gachaEffect.SkipIfAllowed();
    }

    private void DrawForPoints(GachaCurrencyType currency)
    {
        UiSound.Tap();
        EndSummon();
        Manager.SetType(currency, -1);
        Manager.SendGachaRequest();
    }

    private void ResumeMusic()
    {
        if (NovraManager.Instance is { IsPlaying: true }) Delay(ResumeMusic, 1);
        else if (Manager.gachaEffect is not { IsBuildingUp: true })
            SoundControll.GetInstance().CreateSound(GachaUI.Music, isInGraualy: true);
    }

    // The button bears the price of the last gacha, so it must never lead to another.
    private void DrawAgain(Action ask)
    {
        UiSound.Tap();
        EndSummon();
        if (Manager.lastGachaData is { IsLimited: true } && Manager.surCount < 1)
            Offers.Notice(LanguageManager.Get("beginGachaLimit"), Close).Show();
        else if (Manager.gachaData != Manager.lastGachaData) GachaManager.TellClosed();
        else ask();
    }

    private void Display(UserUnitData? unit, bool isSeries, bool isLast)
    {
        if (unit is null)
        {
            Log.Err("SetDataなし");
            return;
        }
        Subject.Set(Owner, data = unit);
        CancelDelayed(ResumeMusic);
        foreach (var part in (ReadOnlySpan<SceneObject>)[entrance.Owner, actions, CloseBtn]) part.SetActive(false);
        if (bill != null) bill.Owner.Destroy();

        counter.SetActive(isSeries);
        (placeTxt.Value, ofTxt.Value) = ($"{Manager.showGachaMultipleCnt}", $"/ {Manager.userUnitDataList.Count}");
        ShowButtons(isSeries, isLast, isBillShown: false);
        StopRoutines();
        StartRoutine(Dress(unit));
    }

    // A little in each frame, so that the summon above doesn't stumble.
    private IEnumerable<Wait> Dress(UserUnitData unit)
    {
        yield return Wait.NextFrame;
        entrance.Show(unit, Manager.IsFirstMeeting(unit));
        yield return Wait.NextFrame;
        sheet.Show(unit);
    }

    private void ShowButtons(bool isSeries, bool isLast, bool isBillShown)
    {
        coinButtonNext.Owner.SetActive(!isLast);
        skipBtn.Owner.SetActive(!isLast);
        billBtn.Owner.SetActive(isSeries && isLast && !isBillShown);
        okBtn.Owner.SetActive(!isSeries || isBillShown);
        again.Show(isLast ? Manager.GachaCostType : default, isSeries);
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
        ShowButtons(isSeries: true, isLast: true, isBillShown: true);
    }
}

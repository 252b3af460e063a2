namespace Yorunami.Client;

/// <summary>What lies over the figure on the detail screen: who it is, and the keys to lock, feature and sell it.</summary>
public sealed class UnitModelCont : Component
{
    private const int LongestEpithet = 12;

    [Wired] public UnitNameplate nameplate = null!;
    [Wired] public Text epithet = null!;
    [Wired] public GameImage phyleIcon = null!, typeIcon = null!;

    /// <summary>Named after the state shown: the first of each pair is up on a locked unit, or on the main one.</summary>
    [Wired] public Button lockBtn = null!, unLockBtn = null!, topBtn = null!, noTopBtn = null!;

    [Wired] public Button sellBtn = null!;

    public UserUnitData? data { get; private set; }

    /// <summary>The unit may not be sold.</summary>
    public bool isSell => data is null || data.IsMainUnit || data.isLocked;

    public void SetData(UserUnitData? unit)
    {
        if (unit?.mUnitData is not { } master) return;
        data = unit;
        nameplate.Show(unit);
        ShowEpithet(master.description.Split('。')[0]);
        UIIconFactory.GetUnitPhyleIcon(unit.mUnitId, phyleIcon);
        UIIconFactory.GetUnitTypeIcon(unit.mUnitId, typeIcon);
        ShowPair(lockBtn, unLockBtn, unit.isLocked);
        ShowPair(topBtn, noTopBtn, unit.IsMainUnit);
        var staysLocked = master.specialType == UnitSpecialType.LockUnit;
        var why = LanguageManager.Get(staysLocked ? "unitStaysLocked" : "unitMainStaysLocked");
        lockBtn.AllowIf(!staysLocked && !unit.IsMainUnit, why);
        noTopBtn.AllowIf(!unit.IsOnlyMaterial, LanguageManager.Get("unitMaterialNotMain"));
        AllowSale();
    }

    public void ClearAll() => nameplate.Show(null);

    public void OnLockUnitEvent() => Change<UnitLockApi>(UnitAttributelManager.Lock);

    public void OnUnLockUnitEvent() => OnLockUnitEvent();

    public void OnSetTopUnitEvent() => Change<UnitSetTopApi>(UnitAttributelManager.MainUnit);

    /// <summary>The main unit changes only by the choice of another.</summary>
    public void OnCancelTopUnitEvent() => UiSound.Select();

    public void OnSellEvent()
    {
        UiSound.Select();
        if (data is not { } unit) return;
        if (UnitTeamManager.GetInstance().NamesOfKindsWith(unit.unitId) is { Length: > 0 } teams)
        {
            MessageBoxManage.ShowOneBtnPopup(
                $"<color=#FF0000FF>{LanguageManager.Get("unitzaibianduizhong")}</color>\n{LanguageManager.Get("unitTeams", teams)}");
            return;
        }
        sellBtn.AllowIf(false, "");
        UnitSale.Question(unit, () => EnterSell(unit), CancelSell).Show();
    }

    private static void ShowPair(Button whenOn, Button whenOff, bool isOn)
    {
        whenOn.Owner.SetActive(isOn);
        whenOff.Owner.SetActive(!isOn);
    }

    // Written downwards, as on a record's paper band.
    private void ShowEpithet(string words) =>
        epithet.Value = words.Length > LongestEpithet ? "" : string.Join('\n', words.Replace('ー', '｜').AsEnumerable());

    private void Change<TRequest>(int deed) where TRequest : UnitChangeApi, new()
    {
        UiSound.Select();
        if (data is null) return;
        this.Ask<TRequest>(request => request.Request(data.unitId))
            .Refused(() => UnitAttributelManager.GetInstance().showMsgBoxType = UnitAttributelManager.None);
        UnitAttributelManager.GetInstance().showMsgBoxType = deed;
    }

    private void EnterSell(UserUnitData unit)
    {
        if (IsGone) return;
        this.Ask<UnitSellApi>(request => request.Request(unit.unitId)).Refused(ApiCallBack);
        UiSound.Play("_10_Trade");
    }

    private void CancelSell() => AllowSale();

    // The sale was refused.
    private void ApiCallBack() => AllowSale();

    private void AllowSale()
    {
        var why = LanguageManager.Get(data is { IsMainUnit: true } ? "unitMainNotForSale" : "unitLockedNotForSale");
        if (!IsGone) sellBtn.AllowIf(!isSell, why);
    }
}

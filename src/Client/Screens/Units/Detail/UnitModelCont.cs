namespace Yorunami.Client;

/// <summary>
/// The unit's name over its figure on the detail screen, and the buttons to lock the unit, to make it the main unit and to sell
/// it.
/// </summary>
public sealed class UnitModelCont : Component
{
    private const int LongestEpithet = 12;

    [Wired] public UnitNameplate nameplate = null!;
    [Wired] public Text epithet = null!;
    [Wired] public GameImage phyleIcon = null!, typeIcon = null!;

    /// <summary>The button of a locked unit, which unlocks it, and that of any other unit, which locks it.</summary>
    [Wired] public Button lockBtn = null!, unLockBtn = null!;

    /// <summary>The button of the main unit, and that of any other unit, which makes it the main unit.</summary>
    [Wired] public Button topBtn = null!, noTopBtn = null!;
    [Wired] public Button sellBtn = null!;

    public UserUnitData? data { get; private set; }

    /// <summary>Despite the name, this is true if the unit may not be sold.</summary>
    public bool isSell => data is null || data.IsMainUnit || data.isLocked;

    public void SetData(UserUnitData? unit)
    {
        if (unit?.mUnitData is not { } master) return;
        data = unit;
        nameplate.Show(unit);
        WriteEpithetDownwards(master.description.Split('。')[0]);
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

    // The same request locks a unit and unlocks it.
    public void OnUnLockUnitEvent() => OnLockUnitEvent();

    public void OnSetTopUnitEvent() => Change<UnitSetTopApi>(UnitAttributelManager.MainUnit);

    /// <summary>Only plays a sound. The main unit changes when the player chooses another one.</summary>
    public void OnCancelTopUnitEvent() => UiSound.Select();

    public void OnSellEvent()
    {
        UiSound.Select();
        if (data is not { } unit) return;

        var teamTypes = UnitTeamManager.GetInstance().NamesOfTeamTypesWith(unit.unitId);
        if (teamTypes != "")
        {
            var headline = $"<color=#FF0000FF>{LanguageManager.Get("unitzaibianduizhong")}</color>";
            MessageBoxManage.ShowOneBtnPopup($"{headline}\n{LanguageManager.Get("unitTeams", teamTypes)}");
            return;
        }

        // Prevents a second sale until the player has refused the question, or the server the sale.
        sellBtn.AllowIf(false, "");
        UnitSale.Question(unit, () => EnterSell(unit), CancelSell).Show();
    }

    private static void ShowPair(Button whenOn, Button whenOff, bool isOn)
    {
        whenOn.Owner.SetActive(isOn);
        whenOff.Owner.SetActive(!isOn);
    }

    private void WriteEpithetDownwards(string words)
    {
        // The sign for a long vowel is a line in the direction of the text.
        var letters = words.Replace('ー', '｜').AsEnumerable();
        epithet.Value = words.Length > LongestEpithet ? "" : string.Join('\n', letters);
    }

    private void Change<TRequest>(int change) where TRequest : UnitChangeApi, new()
    {
        UiSound.Select();
        if (data is null) return;
        this.Ask<TRequest>(request => request.Request(data.unitId))
            .Refused(() => UnitAttributelManager.GetInstance().showMsgBoxType = UnitAttributelManager.None);

        // When the changed unit arrives, UnitAttributeUI tells the player what this value says.
        UnitAttributelManager.GetInstance().showMsgBoxType = change;
    }

    private void EnterSell(UserUnitData unit)
    {
        if (IsGone) return;
        this.Ask<UnitSellApi>(request => request.Request(unit.unitId)).Refused(ApiCallBack);
        UiSound.Play("_10_Trade");
    }

    private void CancelSell() => AllowSale();

    private void ApiCallBack() => AllowSale();

    private void AllowSale()
    {
        var why = LanguageManager.Get(data is { IsMainUnit: true } ? "unitMainNotForSale" : "unitLockedNotForSale");
        if (!IsGone) sellBtn.AllowIf(!isSell, why);
    }
}

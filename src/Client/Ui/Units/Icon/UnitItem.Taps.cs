namespace Yorunami.Client;

public partial class UnitItem
{
    public Button? btn;
    public bool isCanSel = true;

    /// <summary>Sent when the player taps the icon, with its unit. The icon itself doesn't change.</summary>
    public Signal<UserUnitData> Tapped { get; } = new();

    public void OnClickEvent()
    {
        if (data is not null) EngineLog.QuietWarning($"查看munitId : {data.mUnitId}");
        if (!isCanSel || !showType.TakesTaps) return;
        if (!isSel) UiSound.Select();
        if (data is not null) Tapped.Invoke(data);
    }
}

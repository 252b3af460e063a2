namespace Yorunami.Client;

public partial class UnitItem
{
    public Button? btn;

    /// <summary>Off, taps are ignored.</summary>
    public bool isCanSel = true;

    /// <summary>Tells of a tap on the shown unit. What it means is for the icon's owner to say, and to mark.</summary>
    public Signal<UserUnitData> Tapped { get; } = new();

    public void OnClickEvent()
    {
        if (data is not null) EngineLog.QuietWarning($"查看munitId : {data.mUnitId}");
        if (!isCanSel || !showType.TakesTaps) return;
        if (!isSel) UiSound.Select();
        if (data is not null) Tapped.Invoke(data);
    }
}

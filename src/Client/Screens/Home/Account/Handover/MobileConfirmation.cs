namespace Yorunami.Client;

/// <summary>On the old device: the ticket with the issued code.</summary>
public sealed class MobileConfirmation : Component
{
    [Wired] public Text leadCode = null!, leadPass = null!, endTime = null!, holder = null!;
    [Wired] public Button btnOk = null!, btnBack = null!;

    public void SetCodeMsg(ChangeMobileRecordData record)
    {
        (leadCode.Value, leadPass.Value) = (record.leadCode, record.leadPass);
        var end = GlobalManager.GetTime(record.leadEffectiveTime);
        endTime.Value = FormattableString.Invariant($"{end:yyyy/MM/dd HH:mm:ss}") + LanguageManager.Get("zhihou");
        var player = DataManage.GetInstance().playerData;
        holder.Value = player is null ? "" : LanguageManager.Get("handoverHolder", player.name, player.rank);
    }

    public void onBtnBackClick()
    {
        Owner.SetActive(false);
        UiSound.Select();
    }
}

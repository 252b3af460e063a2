/*
 * Fills the ticket from the record that ChangeMobileControl passes in, for a new code as well as
 * for one issued before, while that class also handles the clicks on both buttons.
 */
namespace Yorunami.Client;

/// <summary>The panel on the old device that shows the issued code and its password, as a ticket.</summary>
public sealed class MobileConfirmation : Component
{
    [Wired] public Text leadCode = null!, leadPass = null!, endTime = null!, holder = null!;
    [Wired] public Button btnOk = null!, btnBack = null!;

    public void SetCodeMsg(ChangeMobileRecordData record)
    {
        leadCode.Value = record.leadCode;
        leadPass.Value = record.leadPass;
        var end = GlobalManager.GetTime(record.leadEffectiveTime);
        // The invariant culture keeps the slashes and colons, which some device languages would
        // replace with their own separators.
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

/*
 * Puts the given end time into the notice and hands control back to the opener through callBack
 * when OK is tapped.
 */
namespace Yorunami.Client;

/// <summary>Tells the player until when the server is closed.</summary>
public sealed class MaintainMessageBox : PopupView
{
    [Wired] public Text mainText = null!;
    [Wired] public Button okBtn = null!;

    public Action? callBack;

    public void SetData(string maintainTime) =>
        mainText.Value = LanguageManager.Get("xianzaishiweihuqijiantishixiaoxi", maintainTime);

    protected override void OnStart() => okBtn.Clicked.Add(Confirm);

    private void Confirm()
    {
        // Without a callBack, a tap does nothing and the popup stays open.
        if (callBack is null || IsClosed) return;
        callBack();
        Close();
    }
}

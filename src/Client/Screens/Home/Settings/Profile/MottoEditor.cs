namespace Yorunami.Client;

/// <summary>
/// Shows the player's motto, and lets the player edit it there. Enter or a click beside the field stores the new motto. The
/// button or Esc cancels the edit.
/// </summary>
public sealed class MottoEditor : Component
{
    [Wired] public Text textShow = null!, textEdit = null!, textCount = null!;
    [Wired] public InputField inputField = null!;
    [Wired] public Button btnEdit = null!;

    private bool IsEditing => inputField.Owner.ActiveSelf;
    private bool IsTooLong => inputField.Text.Length > ProfileLimits.LongestMotto;

    /// <summary>Whether a message box is open.</summary>
    private static bool IsBoxPending => MessageBoxManage.GetInstance().isPopupShowed;

    protected override void OnEnabled()
    {
        if (DataManage.GetInstance().playerData is not null) ShowStored();
    }

    private static void ComplainOfLength() => MessageBoxManage.Tell("shuruwenziqingxiaoyu30ge");

    private void onBtnEditClick()
    {
        UiSound.Select();
        if (IsEditing) ShowStored();
        else BeginEdit();
    }

    // After each change of the text, this method is called first, and then onInputTextEdit.
    private void OnChangeValueEvent()
    {
        inputField.DropEmoji();
        ShowCount();
    }

    private void onInputTextEdit()
    {
        if (IsTooLong && !IsBoxPending) ComplainOfLength();
    }

    private void onInputTextEnd(EditEnd end)
    {
        if (!IsEditing || IsBoxPending) return;

        // The player is pressing the button. Its click comes next, and cancels the edit.
        if (!end.ByEnter && IsButtonPressed()) return;

        // Only Esc ends an edit without Enter and without a press beside the field.
        var isCancelled = !end.ByEnter && Input.Touch is null;

        // A player who leaves the field empty keeps the motto.
        var isUnchanged = end.Text == "" || end.Text == DataManage.Player.motto;
        if (isCancelled)
        {
            ShowStored();
        }
        else if (IsTooLong)
        {
            ComplainOfLength();
        }
        else if (isUnchanged)
        {
            ShowStored();
        }
        else if (!GameUtilTool.hasSensitiveWord(end.Text))
        {
            sendText(end.Text);
        }
        else
        {
            MessageBoxManage.Tell("baohanjinyongyu");
            ShowStored();
        }
    }

    private bool IsButtonPressed() =>
        Input.Touch is not null && Input.ReceiverAt<IClickHandler>(Input.PointerPosition) == btnEdit.Owner;

    private void sendText(string text)
    {
        Show(isEditing: false);

        // Until the reply comes, textShow still has the old motto.
        textShow.Owner.SetActive(false);
        this.Ask<SetAutographApi>(request => request.Request(text)).Ended(sendTextCallBack);
    }

    // Called however the request has ended. The player's data has the motto that the server has stored.
    private void sendTextCallBack()
    {
        if (!IsEditing) ShowStored();
    }

    private void BeginEdit()
    {
        Show(isEditing: true);
        inputField.SetSilently(textShow.Value);
        ShowCount();
        inputField.FocusToReplace();
    }

    private void ShowStored()
    {
        // Unlike "motto", "Motto" is a greeting if the player has written none.
        textShow.Value = DataManage.Player.Motto;
        Show(isEditing: false);
    }

    private void Show(bool isEditing)
    {
        inputField.Owner.SetActive(isEditing);
        textCount.Owner.SetActive(isEditing);
        textShow.Owner.SetActive(!isEditing);
        textEdit.Value = LanguageManager.Get(isEditing ? "settingEditStop" : "settingEdit");
    }

    private void ShowCount()
    {
        textCount.Value = LanguageManager.Get("settingMottoCount", inputField.Text.Length, ProfileLimits.LongestMotto);
        textCount.Color = IsTooLong ? Palette.Danger : Palette.InkMinor;
    }
}

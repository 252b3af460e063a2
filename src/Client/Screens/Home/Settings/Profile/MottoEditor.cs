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
    private static bool IsBoxPending => MessageBoxManage.GetInstance().isPopupShowed;

    protected override void OnEnabled()
    {
        if (DataManage.GetInstance().playerData is not null) ShowMotto();
    }

    private static void ComplainOfLength() => MessageBoxManage.Tell("shuruwenziqingxiaoyu30ge");

    private void onBtnEditClick()
    {
        UiSound.Select();
        if (IsEditing) ShowMotto();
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

        // A player who leaves the field empty keeps the motto. During the edit, the hidden textShow still has the old text.
        var isUnchanged = end.Text == "" || end.Text == textShow.Value;
        if (isCancelled)
        {
            ShowMotto();
        }
        else if (IsTooLong)
        {
            ComplainOfLength();
        }
        else if (isUnchanged)
        {
            ShowMotto();
        }
        else if (!GameUtilTool.hasSensitiveWord(end.Text))
        {
            sendText(end.Text);
        }
        else
        {
            MessageBoxManage.Tell("baohanjinyongyu");
            ShowMotto();
        }
    }

    private bool IsButtonPressed() =>
        Input.Touch is not null && Input.ReceiverAt<IClickHandler>(Input.PointerPosition) == btnEdit.Owner;

    private void sendText(string text)
    {
        this.Ask<SetAutographApi>(request => request.Request(text));
        ShowMotto();
    }

    private void sendTextCallBack()
    {
        if (!IsEditing) ShowMotto();
    }

    private void BeginEdit()
    {
        Show(isEditing: true);
        inputField.SetSilently(textShow.Value);
        ShowCount();
        inputField.FocusToReplace();
    }

    private void ShowMotto()
    {
        Show(isEditing: false);

        // If the player has written no motto, this is a greeting.
        textShow.Value = DataManage.Player.Motto;
        if (SetAutographApi.UnderWay is { } request) StartRoutine(AwaitReply(request));
    }

    // Hides the motto until the server has answered. An edit that begins meanwhile starts from the new motto.
    // The request may come from an earlier screen, so its Then can't be used here.
    private IEnumerable<Wait> AwaitReply(SetAutographApi request)
    {
        textShow.Value = request.Motto;
        textShow.Owner.SetActive(false);
        yield return Wait.For(request);
        sendTextCallBack();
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

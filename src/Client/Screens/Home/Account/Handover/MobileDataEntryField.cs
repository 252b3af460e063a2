namespace Yorunami.Client;

/// <summary>The panel for the new device. The player types the code that the old device has shown, and its password.</summary>
public sealed class MobileDataEntryField : Component
{
    [Wired] public InputField inputCode = null!, inputPass = null!;
    [Wired] public Button btnOk = null!, btnBack = null!;

    public string Code => inputCode.Text.Trim();
    public string Password => inputPass.Text.Trim();

    public bool IsFilledIn => Code.Length is >= 1 and <= 50 && MobilePassEntryField.IsPassword(Password);

    protected override void OnStarted()
    {
        inputCode.Changed.Add(_ => inputCode.DropEmoji());
        inputPass.Changed.Add(_ => inputPass.DropEmoji());
    }

    // The field can't take the focus yet, because it is enabled only after this panel.
    protected override void OnEnabled() => Delay(inputCode.Focus, 0);
}

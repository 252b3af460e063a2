namespace Yorunami.Client;

/// <summary>On the new device: the player types code and password.</summary>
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

    protected override void OnEnabled() => Delay(inputCode.Focus, 0);
}

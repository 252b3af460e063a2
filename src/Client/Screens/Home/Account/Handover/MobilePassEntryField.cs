namespace Yorunami.Client;

/// <summary>The panel on the old device on which the player chooses a password for the code.</summary>
public sealed class MobilePassEntryField : Component
{
    [Wired] public InputField inputPassword = null!;
    [Wired] public Button btnOk = null!, btnBack = null!;

    public string Password => inputPassword.Text.Trim();

    public static bool IsPassword(string text) => text.Length is >= 4 and <= 12;

    protected override void OnStarted() => inputPassword.Changed.Add(_ => inputPassword.DropEmoji());

    // The field can't take the focus yet, because it is enabled only after this panel.
    protected override void OnEnabled() => Delay(inputPassword.Focus, 0);
}

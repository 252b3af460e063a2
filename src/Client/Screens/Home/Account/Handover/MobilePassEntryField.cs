namespace Yorunami.Client;

/// <summary>On the old device: the player chooses the handover's password.</summary>
public sealed class MobilePassEntryField : Component
{
    [Wired] public InputField inputPassword = null!;
    [Wired] public Button btnOk = null!, btnBack = null!;

    public string Password => inputPassword.Text.Trim();

    public static bool IsPassword(string text) => text.Length is >= 4 and <= 12;

    protected override void OnStarted() => inputPassword.Changed.Add(_ => inputPassword.DropEmoji());

    protected override void OnEnabled() => Delay(inputPassword.Focus, 0);
}

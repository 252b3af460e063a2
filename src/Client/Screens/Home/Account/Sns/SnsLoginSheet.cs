using System.Security.Cryptography;
using System.Text;

namespace Yorunami.Client;

/// <summary>
/// The login of the social network なみだより. It accepts any id with any password: each such pair is an account of its own, and the
/// same one on all devices.
/// </summary>
public sealed class SnsLoginSheet : PopupView
{
    [Wired] public InputField inputId = null!, inputWord = null!;
    [Wired] public Button btnLogin = null!;

    private string Id => inputId.Text.Trim();
    private string Password => inputWord.Text.Trim();

    /// <summary>
    /// Makes the account's user id from the typed id and the password. Between them stands a line feed, which the player can't
    /// type, so that no two pairs have the same user id.
    /// </summary>
    public static string UserIdOf(string id, string password) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{id}\n{password}")));

    protected override void OnOpening()
    {
        inputId.Text = "";
        inputWord.Text = "";
        cancelSound = true;
        RefreshLoginButton();
    }

    protected override void OnMoveInComplete() => inputId.Focus();

    private static bool IsFit(string text) => text.Length is >= 4 and <= 32;

    private void RefreshLoginButton() =>
        btnLogin.AllowIf(IsFit(Id) && IsFit(Password), LanguageManager.Get("snsLengths"));

    private void LogIn()
    {
        if (IsClosed) return;
        UiSound.Tap();

        // After the sound of the tap, closing makes no sound of its own.
        cancelSound = false;
        Close();
        TwitterManager.GetInstance().FinishLogin(Id, UserIdOf(Id, Password));
    }
}

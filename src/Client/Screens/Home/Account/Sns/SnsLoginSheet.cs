using System.Security.Cryptography;
using System.Text;

namespace Yorunami.Client;

/// <summary>The login of なみだより. It keeps no list of accounts: an ID and a word together are one, on any device.</summary>
public sealed class SnsLoginSheet : PopupView
{
    [Wired] public InputField inputId = null!, inputWord = null!;
    [Wired] public Button btnLogin = null!;

    private string Id => inputId.Text.Trim();
    private string Word => inputWord.Text.Trim();

    /// <summary>No field takes a line feed, so no two pairs give the same text.</summary>
    public static string UserIdOf(string id, string word) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{id}\n{word}")));

    protected override void OnOpening()
    {
        inputId.Text = inputWord.Text = "";
        cancelSound = true;
        Check();
    }

    protected override void OnMoveInComplete() => inputId.Focus();

    private static bool IsFit(string text) => text.Length is >= 4 and <= 32;

    private void Check() => btnLogin.AllowIf(IsFit(Id) && IsFit(Word), LanguageManager.Get("snsLengths"));

    private void LogIn()
    {
        if (IsClosed) return;
        UiSound.Tap();
        cancelSound = false;
        Close();
        TwitterManager.GetInstance().FinishLogin(Id, UserIdOf(Id, Word));
    }
}

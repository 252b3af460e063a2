namespace Yorunami.Client;

/// <summary>
/// A popup that asks for the player's birth date before the first purchase with real money. The date is never logged.
/// </summary>
public sealed class AgeCheckBox : PopupView
{
    [Wired] public InputField entry = null!;

    /// <summary>Whether somebody can have been born on this day. The player's age isn't checked.</summary>
    public static bool CheckAgeCold(DateOnly birth) => BirthDate.IsPlausible(birth, GlobalManager.GetInstance().NowDateTime);

    public void CancleBtnClickHandle()
    {
        UiSound.Tap();
        Close();
    }

    public void OkBtnClickHandle()
    {
        var digits = entry.Text;
        if (BirthDate.Read(digits) is not { } birth || !CheckAgeCold(birth))
        {
            Offers.Notice(LanguageManager.Get("nianlingshurucuowutishi"), entry.FocusToReplace).Show();
            return;
        }

        new MessageBoxData
        {
            msg = LanguageManager.Get("nianlingshuruqueren", birth.Year, birth.Month, birth.Day),
            enterLabel = LanguageManager.Get("dengluzhuce"),
            enterCallBack = () => SendAgeCheckAPI(digits),
            cancelCallBack = entry.FocusToReplace,
            isPrivate = true,
        }.Show();
    }

    protected override void OnOpening()
    {
        cancelSound = false;
        entry.Text = "";
        UiSound.Dialog();
    }

    protected override void OnMoveInComplete() => entry.Focus();

    // The purchase doesn't go on by itself. The player has to tap the ware again.
    private void SendAgeCheckAPI(string digits)
    {
        this.Ask<AgeCheckAPI>(request => request.Request(digits));
        Close();
    }
}

namespace Yorunami.Client;

/// <summary>The support screen, which can also be opened before the login.</summary>
public sealed class ConsultationControl : PopupView
{
    [Wired] public Button btnClose = null!, infoBtn = null!;

    /// <summary>Opens the page that tells how to move an account to another device.</summary>
    [Wired] public Button btnOut = null!;

    [Wired] public Button ButtonCrystal = null!, ButtonChangeM = null!, ButtonOther = null!, ButtonOpinion = null!;
    [Wired] public Text idText = null!;
    [Wired] public SceneObject idLine = null!;

    protected override void OnOpening()
    {
        var id = Cookies.GetInstance().GetUserLocalCacheByName(Cookies.PlayerIdKey);
        idText.Value = id;

        // A new player gets an id only by the registration.
        idLine.SetActive(id != "");
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        btnClose.Clicked.Add(Close);
        btnOut.Clicked.Add(onOutClick);
        infoBtn.Clicked.Add(onOpenInfoClick);
        ButtonCrystal.Clicked.Add(onButtonCrystal);
        ButtonChangeM.Clicked.Add(onButtonChangeM);
        ButtonOther.Clicked.Add(onButtonOther);
        ButtonOpinion.Clicked.Add(onButtonOpinion);
    }

    private static void onOutClick() => CommonWebView.OpenLink(PageLink.Handover);

    private static void onOpenInfoClick() => CommonWebView.OpenNotices();

    private static void onButtonCrystal() => WriteMail("email_buy_receiver", "email_buy_subject");

    private static void onButtonChangeM() => WriteMail("email_change_mobile_receiver", "email_change_mobile_subject");

    private static void onButtonOther() => WriteMail("email_bug_receiver", "email_bug_subject");

    private static void onButtonOpinion() => WriteMail("email_opinion_receiver", "email_opinion_subject");

    private static void WriteMail(string receiverKey, string subjectKey)
    {
        UiSound.Tap();

        // All mails begin with the same text, whatever they are about.
        var player = DataManage.GetInstance().playerData;
        var body = LanguageManager.Get("email_buy_body", player?.name ?? "", player?.invitationCode ?? "", Device.PlatformName);
        EmailSDK.OpenEmail(LanguageManager.Get(receiverKey), LanguageManager.Get(subjectKey), body);
    }
}

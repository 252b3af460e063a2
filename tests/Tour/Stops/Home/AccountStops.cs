/*
 * Takes an account from one device to another, either by a code and a password or by a social
 * login, with a stop for each step. Where a screen needs an account that lives elsewhere, a Before
 * step makes one on the same server through OtherDevice, and the stop then enters what belongs to
 * it.
 */
using Yorunami.Protocol;

namespace Yorunami.Tour;

/// <summary>
/// The screens on which an account is handed over or linked to a social network, and support. The title, the registration and the
/// settings lead to them.
/// </summary>
public sealed class AccountStops : IStops
{
    private const string Password = "sora48", SocialId = "soramame";

    /// <summary>
    /// Set by IssueCodeElsewhere and read when account-entry types it. That happens inside a lambda
    /// on purpose: passed straight to Type, the field would be read while the list is built, before
    /// a code is issued.
    /// </summary>
    private static string code = "";

    public IEnumerable<Stop> Stops =>
    [
        Stop.At<ChangeMobileControl>("account").From("title").Tap("btnChange").After(2.5),
        Stop.At<MobilePassEntryField>("account-password").From("settings-account").Tap("btnChangeMobile", "btnIssue")
            .Type("inputPassword", Password).Drawn("account"),
        Stop.At<MobileConfirmation>("account-code").From("account-password").Tap("btnOk").Drawn("account").Once(),
        Stop.At<MobileDataEntryField>("account-entry").From("start-name").Before(IssueCodeElsewhere)
            .Tap("LoginUI/btnChange", "mobileTop/btnChange").ByHand(game => game.Type("inputCode", code))
            .Type("inputPass", Password).Drawn("account").Once(),
        Stop.At<MobileDataMigration>("account-found").From("account-entry").Tap("btnOk").Drawn("account").Once(),
        Stop.At<SnsPanel>("account-sns").From("start-name").Tap("LoginUI/btnChange", "btnSns").Once(),
        Stop.At<SnsLoginSheet>("account-sns-login").From("account-sns").Tap("btnTw").Type("inputId", SocialId)
            .Type("inputWord", Password).Once(),
        Stop.At<SNSCheckPanel>("account-sns-found").From("account-sns-login").Before(LinkElsewhere).Tap("btnLogin")
            .Sends("confirm", "enterBtn").Once(),
        Stop.At<SnsPanel>("account-sns-link").From("settings-account").Tap("btnSNS").Sends("link", Link),
        Stop.At<SnsSetting>("account-sns-linked").From("account-sns-link").Do(Link)
            .ByHand(game => game.Answer("snsbangdinchenggong")).Tap("btnSNS").Sends("unlink", "btnTwitter").Once(),
        Stop.At<SnsSuccessDlg>("account-sns-picture").Do(_ => SnsSuccessDlg.OpenPanel()),
        Stop.At<ConsultationControl>("support").From("title").Tap("btnSupport"),
    ];

    /// <summary>
    /// Serves two stops, as what account-sns-link sends and as the way on to account-sns-linked.
    /// The panel with btnTw must be open.
    /// </summary>
    private static void Link(Journey game)
    {
        game.Tap("btnTw");
        game.Type("inputId", SocialId);
        game.Type("inputWord", Password);
        game.Tap("btnLogin");
    }

    // Issues a code on another device, with which its account can be taken over here.
    private static void IssueCodeElsewhere(Journey game)
    {
        using var other = OtherDevice(game);
        var reply = other.Ask(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, new { leadPass = Password });
        code = (string)reply.Answer["record"]!["leadCode"]!;
    }

    // Links the social network's user to an account on another device.
    private static void LinkElsewhere(Journey game)
    {
        using var other = OtherDevice(game);
        // The id is derived from the same name and password that account-sns-login types, so the
        // two must stay in step for the account to be found.
        other.Ask(ApiPaths.SNS_BAND, new { snsType = 2, snsId = SnsLoginSheet.UserIdOf(SocialId, Password) });
    }

    /// <summary>
    /// Logs in before it returns, so callers can ask in the account's name at once. The caller owns
    /// the client and disposes of it.
    /// </summary>
    private static BareClient OtherDevice(Journey game)
    {
        var account = game.Server.Prepare(Prepared.MidGame, name: "ソラマメ");
        var client = new BareClient(game.Server);
        client.LogIn(account.PlayerId, account.Code);
        return client;
    }
}

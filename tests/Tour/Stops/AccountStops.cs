/*
 * Lists the stops for account handover, social networks and support, which Itinerary gathers
 * through IStops. Two of them need something that another account has left on the server. Their
 * preludes, IssueCodeElsewhere and LinkElsewhere, therefore run before the first frame and log a
 * second client in on the game's own server. The later steps pick up the result through the static
 * code or the shared SocialId.
 */
using Yorunami.Protocol;

namespace Yorunami.Tour;

/// <summary>Handing an account over, social networks, and support, as the title and the registration lead to them.</summary>
public sealed class AccountStops : IStops
{
    private const string Password = "sora48", SocialId = "77";

    /// <summary>
    /// Written by a prelude and read by a step of account-entry. That step must stay a lambda: Type
    /// would take the text when the list is built, before a code has been issued.
    /// </summary>
    private static string code = "";

    public IEnumerable<Stop> Stops =>
    [
        Stop.At<ChangeMobileControl>("account").From("title").Tap("btnChange").After(2.5),
        Stop.At<MobilePassEntryField>("account-password").Do(OpenHandover).Tap("btnIssue").Type("inputPassword", Password)
            .Drawn("account"),
        Stop.At<MobileConfirmation>("account-code").From("account-password").Tap("btnOk").Drawn("account").Once(),
        Stop.At<MobileDataEntryField>("account-entry").From("start-name").Before(IssueCodeElsewhere)
            .Tap("LoginUI/btnChange", "mobileTop/btnChange").Do(game => game.Type("inputCode", code)).Type("inputPass", Password)
            .Drawn("account").Once(),
        Stop.At<MobileDataMigration>("account-found").From("account-entry").Tap("btnOk").Drawn("account").Once(),
        Stop.At<SnsPanel>("account-sns").From("start-name").Tap("LoginUI/btnChange", "btnSns").Once(),
        Stop.At<SNSCheckPanel>("account-sns-found").From("account-sns").Before(LinkElsewhere).Do(ChooseTheNetwork),
        Stop.At<ConsultationControl>("support").From("title").Tap("btnSupport"),
        Stop.At<CommonWebView>("info-pages").From("support").Tap("SettingConsultation/infoBtn"),
    ];

    private static void OpenHandover(Journey game) =>
        InstantiateController.Open<ChangeMobileControl>(PrefabPaths.SETTING_CHANGE_MOBILE);

    private static void ChooseTheNetwork(Journey game)
    {
        // The id must match the one that LinkElsewhere bound, and be set before the tap that uses
        // it.
        TwitterManager.GetInstance().twitterUserId = SocialId;
        game.Tap("btnTw");
    }

    private static void IssueCodeElsewhere(Journey game)
    {
        using var other = OtherDevice(game);
        code = (string)other.Ask(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, new { leadPass = Password }).Answer["record"]!["leadCode"]!;
    }

    private static void LinkElsewhere(Journey game)
    {
        using var other = OtherDevice(game);
        other.Ask(ApiPaths.SNS_BAND, new { snsType = 2, snsId = SocialId });
    }

    /// <summary>
    /// The caller disposes of the client. Its account isn't passed to game.Install, so the game's
    /// device doesn't get it.
    /// </summary>
    private static BareClient OtherDevice(Journey game)
    {
        var (client, account) = (new BareClient(game.Server), game.Server.Prepare(Prepared.MidGame, name: "ソラマメ"));
        client.LogIn(account.PlayerId, account.Code);
        return client;
    }
}

/*
 * Lists the stops of the settings, the help and the web pages opened from them. SettingBtn leads
 * to the account tab, and one more tap, on btnOption or btnHelp, leads to the other two. Panels
 * and pages then build on those three stops through From. Personal and ChangeMotto supply the
 * player's details and the typing that the account stop needs.
 */
namespace Yorunami.Tour;

/// <summary>The three tabs of the settings, the screens that open over them, and the web pages.</summary>
public sealed class SettingsStops : IStops
{
    /// <summary>
    /// Thirty characters, put into the player's motto to show how the account tab holds a long one.
    /// </summary>
    private const string LongestMotto = "あいうえおかきくけこさしすせそたちつてとなにぬねのはひふへほ";

    /// <summary>
    /// The help-page stops open different pages but share the name help-page in Drawn. Rows are
    /// tapped by their shown text after "=", so a changed title in the help list has to be changed
    /// here too.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<SettingControl>("settings-account").Arranged(Personal).Tap("SettingBtn").After(3).Sends("motto", ChangeMotto)
            .Moves("options", "btnOption").Moves("help", "btnHelp"),
        Stop.At<SettingControl>("settings-account-new").As(Prepared.PastTutorial).Tap("SettingBtn").After(3)
            .Drawn("settings-account"),
        Stop.At<SettingControl>("settings-account-full").As(Prepared.Full).Arranged(draft => draft.Player.Motto = LongestMotto)
            .Tap("SettingBtn").After(3).Drawn("settings-account"),
        Stop.At<InputField>("settings-motto").From("settings-account").Tap("btnEdit").Drawn("settings-account"),
        Stop.At<CrystalInfoControl>("settings-crystals").From("settings-account").Tap("btnCrystalInfo"),
        Stop.At<PlayerHeadSettingPanel>("settings-head").From("settings-account").Tap("btnHead").Sends("head", "=チリン")
            .Moves("scroll", game => game.Drag("=チリン", new Vector2(0, 300), flings: true)),
        Stop.At<PlayerHeadSettingPanel>("settings-head-new").From("settings-account-new").Tap("btnHead"),
        Stop.At<SettingOptionControl>("settings").Tap("SettingBtn", "btnOption"),
        Stop.At<MessageBox>("settings-reset").From("settings").Tap("btnReset"),
        Stop.At<SoundManager>("settings-sound").From("settings").Tap("btnSound").Drawn("settings"),
        Stop.At<SettingGameHelpPanel>("help").Tap("SettingBtn", "btnHelp").After(2.5),
        Stop.At<SettingHelpControl>("help-guide").From("help").Tap("btnGuide"),
        Stop.At<CommonWebView>("help-page").From("help").Tap("=属性の相性"),
        Stop.At<CommonWebView>("help-page-poster").From("help").Tap("=勝てなくなったら").Drawn("help-page"),
        Stop.At<CommonWebView>("help-page-beat").From("help").Tap("=ビートと行動順").Drawn("help-page"),
        Stop.At<CommonWebView>("help-page-rates").From("help").Tap("=ガチャの提供割合").Drawn("help-page"),
        Stop.At<CommonWebView>("help-page-legal").From("settings-account").Tap("btnBusinessTreaty").Drawn("help-page"),
        Stop.At<CommonWebView>("help-page-rights").From("settings-account").Tap("btnRights").Drawn("help-page"),
        Stop.At<CommonWebView>("info-pages").From("support").Tap("SettingConsultation/infoBtn"),
        Stop.At<CommonWebView>("info-pages-events").Tap("EventTextBtn", "events.03").Drawn("info-pages"),
    ];

    /// <summary>
    /// Gives the account tab a motto and an icon to show; settings-motto, settings-crystals and
    /// settings-head inherit them through From.
    /// </summary>
    private static void Personal(Draft draft)
    {
        draft.Player.Motto = "終電までには寝ます。たぶん。";
        draft.Player.IconUrl = "Icon_Npc_Role_minamo";
    }

    /// <summary>
    /// Works from the account tab: btnEdit has to come first, because it opens the field that is
    /// typed into, and Enter then ends the input.
    /// </summary>
    private static void ChangeMotto(Journey game)
    {
        game.Tap("btnEdit");
        game.Type("inputField", "こんばんは");
        game.Press(Key.Enter);
    }
}

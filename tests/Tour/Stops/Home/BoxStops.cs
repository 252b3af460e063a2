/*
 * Brings up message boxes mostly from code, by calling the manager or posting the event that
 * raises them, if need be after arranging a player who meets the condition. Only box-simple is
 * reached through the interface, by confirming the password abc.
 */
namespace Yorunami.Tour;

/// <summary>The message boxes that any screen may show.</summary>
public sealed class BoxStops : IStops
{
    private static readonly ItemInfo Gift = new() { id = BattleSetUp.Minamo, type = 10, count = 1 };

    /// <summary>
    /// The stamina check falls 3 points short, as it asks for 5 and the player has 2. The input box
    /// gets a callback that does nothing, so an entry has no effect.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<MessageBox>("box-stamina").Arranged(draft => draft.Player.Stamina = new(Points: 2, draft.Now))
            .Do(_ => ValidateManager.CheckQuestAp(5)).Drawn("message-box").Sends("refill", "MessageBox/enterBtn"),
        Stop.At<MessageBox>("box-unit-places").Arranged(draft => draft.Player.UnitBoxSize = 30)
            .Do(_ => ValidateManager.ShopBuyUnitCheck()).Drawn("message-box").Sends("buy", "MessageBox/enterBtn"),
        Stop.At<MessageBox>("box-goods").Drawn("message-box")
            .Do(_ => MessageBoxManage.ShowOneBtnGoodsPopup(LanguageManager.Get("huodelelaizideliwu", "ホクト"), Gift)),
        Stop.At<MessageBox>("box-input").Drawn("message-box")
            .Do(_ => MessageBoxManage.ShowInputePopup(LanguageManager.Get("shuruwenziqingxiaoyu30ge"), (_, _) => { })),
        Stop.At<MessageBox>("box-network").Do(_ => EngineEventManager.Post(EngineEventType.SYSTEM_NETWORK_ERROR))
            .Drawn("network-box").Once(),
        Stop.At<MessageBox>("box-elsewhere").Do(game => game.Server.PlayElsewhere(game.Account)).Drawn("message-box").OneWay(),
        Stop.At<SimpleMessageBox>("box-simple").From("account-password").Type("inputPassword", "abc").Tap("btnOk")
            .LeftBy("SimpleMessageBox/okBtn").Once(),
    ];
}

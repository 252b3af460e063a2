namespace Yorunami.Client;

/// <summary>Remembers which deed on a unit waits for its reply, and tells the player when it is done.</summary>
public sealed class UnitAttributelManager : AbsSingleBase<UnitAttributelManager>
{
    public const int None = 0, MainUnit = 1, Lock = 2;

    public int showMsgBoxType { get; set; }

    /// <summary>Tells it once: later updates of a unit have other causes.</summary>
    public void ShowMessageBox(UserUnitData unit)
    {
        var key = showMsgBoxType switch
        {
            Lock => unit.isLocked ? "gaimoliyishuodin" : "gaimoliyijiechushuding",
            MainUnit => "yibieseziwezhumoling",
            _ => null,
        };
        showMsgBoxType = None;
        if (key is not null) Offers.Notice(LanguageManager.Get(key)).Show();
    }
}

namespace Yorunami.Client;

/// <summary>Remembers which change of a unit was requested, and tells the player when it is done.</summary>
public sealed class UnitAttributelManager : AbsSingleBase<UnitAttributelManager>
{
    /// <summary>The changes: none, the choice of the main unit, and locking or unlocking a unit.</summary>
    public const int None = 0, MainUnit = 1, Lock = 2;

    /// <summary>The change that waits for its reply, as one of the constants above.</summary>
    public int showMsgBoxType { get; set; }

    /// <summary>Tells the player that the requested change is done, once. Later updates of a unit have other causes.</summary>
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

namespace Yorunami.Client;

/// <summary>Remembers which change of a unit was requested, and tells the player when it is done.</summary>
public sealed class UnitAttributelManager : AbsSingleBase<UnitAttributelManager>
{
    /// <summary>The changes. <see cref="Lock"/> also stands for unlocking a unit.</summary>
    public const int None = 0, MainUnit = 1, Lock = 2;

    /// <summary>The change that the server was asked for and hasn't confirmed yet.</summary>
    public int showMsgBoxType { get; set; }

    /// <summary>Called when a unit has been updated, also if the player has asked for no change.</summary>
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

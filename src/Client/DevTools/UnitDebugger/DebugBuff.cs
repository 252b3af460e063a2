/*
 * SetData fills the row and keeps the buff, so that refresh can read the remaining time again
 * later.
 */
namespace Yorunami.Client;

/// <summary>A row in the unit debugger that shows a buff and how long it still lasts.</summary>
public sealed class DebugBuff : Component
{
    private const int LongestFinite = 9999;

    [Wired] public GameImage icon = null!;
    [Wired] public Text txt = null!, cdTxt = null!;

    public BuffLogic? data { get; private set; }

    public void SetData(BuffLogic buff)
    {
        data = buff;
        var record = buff.mAttachBuff;
        var left = buff.GetCDTimer();
        var prefix = record.continueType switch
        {
            EContinueType.TIME => "倒计时:",
            EContinueType.TURN => "回合:",
            _ => "",
        };
        txt.Value = record.name;
        // Exactly 9999 still appears as a number, and only more becomes "无限". With 3 left, a TURN
        // buff shows "回合:3".
        cdTxt.Value = prefix + (left > LongestFinite ? "无限" : left);
        UIIconFactory.GetBuffIcon(record, icon);
    }

    public void refresh()
    {
        if (data is not null) SetData(data);
    }

    /// <summary>
    /// Does nothing if no buff has been set yet.
    /// </summary>
    protected override void OnStarted() => refresh();
}

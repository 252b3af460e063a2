namespace Yorunami.Client;

/// <summary>A buff's row in the unit debugger.</summary>
public sealed class DebugBuff : Component
{
    private const int Endless = 9999;

    [Wired] public GameImage icon = null!;
    [Wired] public Text txt = null!, cdTxt = null!;

    public BuffLogic? data { get; private set; }

    public void SetData(BuffLogic buff)
    {
        data = buff;
        var (record, left) = (buff.mAttachBuff, buff.GetCDTimer());
        var prefix = record.continueType switch { EContinueType.TIME => "倒计时:", EContinueType.TURN => "回合:", _ => "" };
        (txt.Value, cdTxt.Value) = (record.name, prefix + (left > Endless ? "无限" : left));
        UIIconFactory.GetBuffIcon(record, icon);
    }

    public void refresh()
    {
        if (data is not null) SetData(data);
    }

    protected override void OnStarted() => refresh();
}

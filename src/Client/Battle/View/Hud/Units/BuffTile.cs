namespace Yorunami.Client;

/// <summary>Shows a buff's icon, with the seconds or turns that the buff has left.</summary>
public sealed class BuffTile : Component
{
    // A higher number wouldn't fit, and none is shown.
    private const int LongestCount = 99;

    [Wired] public GameImage icon = null!;
    [Wired] public Counter remaining = null!;

    private MAttachBuff? shown;

    public void Show(ShownBuff? buff)
    {
        Owner.SetActive(buff is not null);
        if (buff is null) return;
        if (buff.Record != shown)
        {
            shown = buff.Record;
            UIIconFactory.GetBuffIcon(shown, icon);
        }

        var left = buff.Remaining ?? 0;
        remaining.Enabled = left is > 0 and <= LongestCount;
        if (remaining.Enabled) remaining.Show(left);
    }
}

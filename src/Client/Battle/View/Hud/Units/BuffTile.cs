namespace Yorunami.Client;

/// <summary>A buff's icon, with the seconds or turns that are left of it.</summary>
public sealed class BuffTile : Component
{
    /// <summary>A longer wait is as good as endless, and wouldn't fit.</summary>
    private const int LongestCount = 99;

    [Wired] public GameImage icon = null!;
    [Wired] public Counter remaining = null!;

    private MAttachBuff? shown;

    public void Show(ShownBuff? buff)
    {
        Owner.SetActive(buff is not null);
        if (buff is null) return;
        if (buff.Record != shown) UIIconFactory.GetBuffIcon(shown = buff.Record, icon);
        var left = buff.Remaining ?? 0;
        remaining.Enabled = left is > 0 and <= LongestCount;
        if (remaining.Enabled) remaining.Show(left);
    }
}

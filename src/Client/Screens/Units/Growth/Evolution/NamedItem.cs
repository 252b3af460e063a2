namespace Yorunami.Client;

public sealed class NamedItem : Component
{
    private const float VacantAlpha = 0.4f;

    [Wired] public PropItem item = null!;
    [Wired] public Text nameTxt = null!;
    [Wired] public Image frame = null!;

    public void Show(PropData? prop, bool showsNeededNumber)
    {
        item.SetData(prop, showsNeededNumber);
        nameTxt.Value = prop?.mData?.name ?? "";
        item.icon.Enabled = prop is not null;
        frame.Alpha = prop is null ? VacantAlpha : 1;

        // Where no number is needed, as in the list of all materials, the player is short of an item if they have none.
        var isShort = prop is not null && DataManage.GetInstance().GetItemNum(prop.mItemId) < Math.Max(prop.needNum, 1);
        item.numTxt.Color = isShort ? Palette.Danger : Palette.Gain;
    }
}

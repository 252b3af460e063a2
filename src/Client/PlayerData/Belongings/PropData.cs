/*
 * Holds an amount of one kind of item, filled from a JSON object or a compact text, and looks up
 * the kind's master data on demand.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A number of equal items that the player has, gets or needs.</summary>
public sealed class PropData
{
    public int propId { get; set; }
    public int num { get; set; } = 1;

    public int mItemId { get; set; }

    public int needNum { get; set; }

    public MItem? mData
    {
        // Once found, the kind is kept even if mItemId changes later; a null result is looked up
        // again.
        get => field ??= MasterDataManage.GetMasterData<MItem>(mItemId);
        set;
    }

    public void ReadData(JsonObject value)
    {
        mItemId = value.Int("mItemId");
        num = value.Int("amount");
    }

    public void DecodeByString(string value)
    {
        var fields = new CompactText(value);
        propId = fields.Int(0);
        mItemId = fields.Int(1);
        num = fields.Int(2);
    }
}

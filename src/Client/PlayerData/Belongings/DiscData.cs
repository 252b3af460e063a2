using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A disc that a player has, or one that is only shown, for example as a reward.</summary>
public class DiscData
{
    /// <summary>Stands for a missing id or slot, for example while no unit wears the disc.</summary>
    public const int None = -1;

    /// <summary>The id of this single disc, or <see cref="None"/> if it belongs to no player.</summary>
    public int discId { get; set; }

    /// <summary>The id of the disc's kind in the table of discs.</summary>
    public int mDiscId { get; set; }

    /// <summary>Always 0, because the server tells no stars for discs.</summary>
    public int star { get; set; }

    /// <summary>The slot on the board of the unit that wears the disc, from 1, or <see cref="None"/>.</summary>
    public int slotPosition { get; set; }

    public int equipedUnitId { get; set; }
    public long createTime { get; set; }

    /// <summary>In a new object the unit's id is 0, which stands for no unit either.</summary>
    public bool IsWorn => equipedUnitId >= 1;

    public MDisc? mDisc => field ??= MasterDataManage.GetMasterData<MDisc>(mDiscId);
    public MSkillData? skill => mDisc?.GrantedSkill;

    public virtual void Decode(JsonObject data)
    {
        discId = data.Int("discId");
        mDiscId = data.Int("mDiscId");
        slotPosition = data.Int("slotPosition", None);
        equipedUnitId = data.Int("equipedUnitId", None);
        createTime = data.LongOrKept("created", createTime);
    }

    public void DecodeByString(string value)
    {
        var fields = new CompactText(value);
        discId = fields.Int(0);
        mDiscId = fields.Int(1);
        slotPosition = fields.Int(2, None);
        equipedUnitId = fields.Int(3, None);
        createTime = fields.Long(4, createTime);
    }

    /// <summary>
    /// Turns this new object into a disc of the given kind, which belongs to no player. Call this before <see cref="mDisc"/> is
    /// read, because that property keeps the first kind that it has found.
    /// </summary>
    public void setDiscMID(int mDiscID)
    {
        mDiscId = mDiscID;
        discId = None;
        slotPosition = None;
        equipedUnitId = None;
    }

    internal JsonObject ToJson() => new()
    {
        ["discId"] = discId,
        ["mDiscId"] = mDiscId,
        ["slotPosition"] = slotPosition,
        ["equipedUnitId"] = equipedUnitId,
    };
}

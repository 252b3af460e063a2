namespace Yorunami.Client;

/// <summary>
/// The board beneath a unit's discs: the centre, and the lines between the slots. A line shows that two discs can be linked, or
/// that they are linked.
/// </summary>
public sealed partial class DiskBgControl : Component
{
    /// <summary>The lines that show which discs are linked: along the ring, and from the centre to each of its slots.</summary>
    [Wired] public List<Image> diskConnect = [], diskConnect_center = [];

    /// <summary>The lines that show which discs can be linked, in the same places.</summary>
    [Wired] public List<Image> diskConnectShadow = [], diskConnectShadow_center = [];

    /// <summary>The gold rims around the slots of the ring whose discs are linked.</summary>
    [Wired] public List<Image> discConnectedBg = [];

    [Wired] public Image centreLinked = null!, centreGround = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public GameImage UnitRaceIcon = null!, UnitCenterSlotIcon = null!;

    /// <summary>The id of the player's unit whose board this is, or <see cref="DiscData.None"/>.</summary>
    public int systemUnitID { get; private set; } = DiscData.None;

    public int masterUnitID { get; private set; } = DiscData.None;

    private DiscData?[] Board => DataManage.GetInstance().GetUnitDiscArray(systemUnitID);

    private MUnitSlotPattern? Pattern => MasterDataManage.GetMasterData<MUnit>(masterUnitID)?.SlotPattern;

    private List<Line> Lines => field ??=
    [
        .. diskConnect.Select((link, k) => new Line(k + 1, NextInRing(k + 1), link, diskConnectShadow[k])),
        .. diskConnect_center.Select((link, k) => new Line(DiscRules.CentreSlot, k + 1, link, diskConnectShadow_center[k])),
    ];

    /// <param name="sysUnitID">The id of a unit that the player has, or <see cref="DiscData.None"/>.</param>
    /// <param name="isShowConnectPrompt">Whether the possible links are shown too.</param>
    /// <param name="mUnitID">The id of the unit in the unit table. It counts only if the player doesn't have the unit.</param>
    public void setUnitDiskBg(int sysUnitID, bool isShowConnectPrompt, int mUnitID)
    {
        var owned = DataManage.GetInstance().GetUserUnitData(sysUnitID);
        systemUnitID = owned?.unitId ?? DiscData.None;
        masterUnitID = owned?.mUnitId ?? mUnitID;
        setRaceAndCenterIcon();
        if (isShowConnectPrompt) updateDiskConnectShadow();
        updateDiskConnect();
    }

    public void updateDiskConnect()
    {
        hideAllEffectBg();
        var board = Board;
        var pattern = Pattern;
        List<Line> linked = pattern is null
            ? []
            : Lines.FindAll(line => DiscLogic.CombinationSuccess(board, pattern, line.SlotA, line.SlotB));
        foreach (var line in Lines)
        {
            // The line may have been blinking until now, and be half transparent.
            line.Linked.Color = Color.White;
            line.Linked.Owner.SetActive(linked.Contains(line));
        }

        // The centre has the slot number after the ring's last one.
        foreach (var (index, rim) in discConnectedBg.Append(centreLinked).Index())
            rim.Owner.SetActive(linked.Exists(line => line.SlotA == index + 1 || line.SlotB == index + 1));
    }

    private static int NextInRing(int slot) => slot == DiscRules.RingSlots ? 1 : slot + 1;

    private void setRaceAndCenterIcon()
    {
        if (MasterDataManage.GetMasterData<MUnit>(masterUnitID) is not { } master) return;
        UIIconFactory.GetUnitPhyleIcon(masterUnitID, UnitRaceIcon);
        UnitRaceIcon.SetNativeSize();
        UIIconFactory.GetUnitTypeIcon(masterUnitID, UnitCenterSlotIcon);
        element.Show(master.mElementalType);
        var (light, main, _) = master.mElementalType.Tones;
        centreGround.Color = light;
        centreGround.EndColor = main;
    }

    private void updateDiskConnectShadow()
    {
        var linkNumbers = Pattern?.Slots;
        foreach (var line in Lines)
        {
            var isPossible = linkNumbers is not null && linkNumbers[line.SlotA - 1] == linkNumbers[line.SlotB - 1];
            line.Possible.Owner.SetActive(isPossible);
        }
    }

    private sealed record Line(int SlotA, int SlotB, Image Linked, Image Possible);
}

namespace Yorunami.Client;

/// <summary>
/// The board beneath a unit's discs: the centre, and the lines between the slots. A line shows that two discs can be linked, or
/// that they are linked.
/// </summary>
public sealed partial class DiskBgControl : Component
{
    /// <summary>
    /// The lines between neighbouring slots of the ring, from slot 1 on. A line is shown while the discs in its two slots are
    /// linked.
    /// </summary>
    [Wired] public List<Image> diskConnect = [];

    /// <summary>
    /// The lines from the centre to each slot of the ring, from slot 1 on. A line is shown while the two discs are linked.
    /// </summary>
    [Wired] public List<Image> diskConnect_center = [];

    /// <summary>
    /// The lines between neighbouring slots of the ring, from slot 1 on, which show that discs there can be linked.
    /// </summary>
    [Wired] public List<Image> diskConnectShadow = [];

    /// <summary>
    /// The lines from the centre to each slot of the ring, from slot 1 on, which show that discs there can be linked.
    /// </summary>
    [Wired] public List<Image> diskConnectShadow_center = [];

    /// <summary>
    /// The gold rims around the slots of the ring, from slot 1 on. A rim is shown while the slot's disc is linked.
    /// </summary>
    [Wired] public List<Image> discConnectedBg = [];

    [Wired] public Image centreLinked = null!, centreGround = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public GameImage UnitRaceIcon = null!, UnitCenterSlotIcon = null!;

    /// <summary>The id of the player's unit whose board this is, or <see cref="DiscData.None"/>.</summary>
    public int systemUnitID { get; private set; } = DiscData.None;

    /// <summary>The id, in the table of units, of the unit whose board this is, or <see cref="DiscData.None"/>.</summary>
    public int masterUnitID { get; private set; } = DiscData.None;

    private DiscData?[] Board => DataManage.GetInstance().GetUnitDiscArray(systemUnitID);

    private MUnitSlotPattern? Pattern => MasterDataManage.GetMasterData<MUnit>(masterUnitID)?.SlotPattern;

    // The ten lines of the board: first the five lines of the ring, and then the five lines from the centre. The last line of the
    // ring leads from slot 5 back to slot 1.
    private List<Line> Lines => field ??=
    [
        .. diskConnect.Select((link, k) => new Line(k + 1, (k + 1) % DiscRules.RingSlots + 1, link, diskConnectShadow[k])),
        .. diskConnect_center.Select((link, k) => new Line(DiscRules.Centre, k + 1, link, diskConnectShadow_center[k])),
    ];

    /// <summary>Shows the board of a unit.</summary>
    /// <param name="sysUnitID">The id of a unit that the player has, or -1 if they don't have it.</param>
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
        var working = Lines.FindAll(line => pattern is not null && DiscLogic.CombinationSuccess(board, pattern, line.A, line.B));
        foreach (var line in Lines)
        {
            line.Link.Color = Color.White;
            line.Link.Owner.SetActive(working.Contains(line));
        }

        // The centre has the slot number after the ring's last one.
        foreach (var (index, rim) in discConnectedBg.Append(centreLinked).Index())
            rim.Owner.SetActive(working.Exists(line => line.A == index + 1 || line.B == index + 1));
    }

    private void setRaceAndCenterIcon()
    {
        if (MasterDataManage.GetMasterData<MUnit>(masterUnitID) is not { } master) return;
        UIIconFactory.GetUnitPhyleIcon(masterUnitID, UnitRaceIcon);
        UnitRaceIcon.SetNativeSize();
        UIIconFactory.GetUnitTypeIcon(masterUnitID, UnitCenterSlotIcon);
        element.Show(master.mElementalType);
        (centreGround.Color, centreGround.EndColor, _) = master.mElementalType.Tones;
    }

    private void updateDiskConnectShadow()
    {
        var values = Pattern?.Slots;
        foreach (var line in Lines) line.Shadow.Owner.SetActive(values is not null && values[line.A - 1] == values[line.B - 1]);
    }

    // A line between two neighbouring slots.
    // A: The number of one slot, from 1.
    // B: The number of the other slot.
    // Link: The line that is shown while the link works.
    // Shadow: The line that is shown while the link is possible.
    private sealed record Line(int A, int B, Image Link, Image Shadow);
}

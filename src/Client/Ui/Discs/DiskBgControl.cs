namespace Yorunami.Client;

/// <summary>A unit's board without its discs: the centre, the links that the slots allow, and those that work.</summary>
public sealed partial class DiskBgControl : Component
{
    /// <summary>Line k of the ring leads from slot k to the next, and line k of the centre from there to slot k.</summary>
    [Wired] public List<Image> diskConnect = [], diskConnect_center = [], diskConnectShadow = [], diskConnectShadow_center = [];

    /// <summary>The gold rim of a slot that a link touches, from slot 1 on.</summary>
    [Wired] public List<Image> discConnectedBg = [];

    [Wired] public Image centreLinked = null!, centreGround = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public GameImage UnitRaceIcon = null!, UnitCenterSlotIcon = null!;

    /// <summary>The owned unit whose discs are drawn.</summary>
    public int systemUnitID { get; private set; } = DiscData.None;

    public int masterUnitID { get; private set; } = DiscData.None;

    private DiscData?[] Board => DataManage.GetInstance().GetUnitDiscArray(systemUnitID);

    private MUnitSlotPattern? Pattern => MasterDataManage.GetMasterData<MUnit>(masterUnitID)?.SlotPattern;

    /// <summary>The ten pairs of neighbours, those of the ring first.</summary>
    private List<Line> Lines => field ??=
    [
        .. diskConnect.Select((link, k) => new Line(k + 1, (k + 1) % DiscRules.RingSlots + 1, link, diskConnectShadow[k])),
        .. diskConnect_center.Select((link, k) => new Line(DiscRules.Centre, k + 1, link, diskConnectShadow_center[k])),
    ];

    /// <param name="sysUnitID">An owned unit, or -1 for the bare board of <paramref name="mUnitID"/>.</param>
    /// <param name="isShowConnectPrompt">Also draws the links that are possible.</param>
    public void setUnitDiskBg(int sysUnitID, bool isShowConnectPrompt, int mUnitID)
    {
        var owned = DataManage.GetInstance().GetUserUnitData(sysUnitID);
        (systemUnitID, masterUnitID) = (owned?.unitId ?? DiscData.None, owned?.mUnitId ?? mUnitID);
        setRaceAndCenterIcon();
        if (isShowConnectPrompt) updateDiskConnectShadow();
        updateDiskConnect();
    }

    public void updateDiskConnect()
    {
        hideAllEffectBg();
        var (board, pattern) = (Board, Pattern);
        var working = Lines.FindAll(line => pattern is not null && DiscLogic.CombinationSuccess(board, pattern, line.A, line.B));
        foreach (var line in Lines)
        {
            line.Link.Color = Color.White;
            line.Link.Owner.SetActive(working.Contains(line));
        }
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

    private sealed record Line(int A, int B, Image Link, Image Shadow);
}

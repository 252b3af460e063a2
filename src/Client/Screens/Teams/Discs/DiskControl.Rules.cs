namespace Yorunami.Client;

// What may go into the selected slot, and what the player is told about it.
public sealed partial class DiskControl
{
    public static int getUnityMasterId(int unitId) => Store.GetUserUnitData(unitId)?.mUnitId ?? UIIconFactory.NoUnit;

    public static MDisc? getCenterSlotDisk(int unitId) =>
        Store.GetUserUnitData(unitId) is { } unit ? DiscLogic.getCenterSlotDisk(unit) : null;

    /// <summary>The connection value of slot 1 to 6; 0 for any other number.</summary>
    public static int getSlotIndexValue(int slot, MUnitSlotPattern? pattern) => pattern?.Slots.ElementAtOrDefault(slot - 1) ?? 0;

    /// <summary>The slots of the unit's board that have this connection value.</summary>
    public List<int> getConnectSlotArr(int value) =>
        [.. Enumerable.Range(1, DiscRules.Centre).Where(slot => getSlotIndexValue(slot, Unit?.mUnitData?.SlotPattern) == value)];

    /// <param name="textWorning">Shows why not, or that the disc would have nothing to work on.</param>
    public bool checkEquipEnable(int discId, Text? textWorning = null)
    {
        var verdict = Judge(discId);

        // A repeated remix is for the detail panel to refuse, and for the server.
        if (textWorning == null) return verdict.Allows() || verdict == DiscVerdict.RemixRepeated;
        textWorning.Value = WarningOf(verdict);
        textWorning.Owner.SetActive(textWorning.Value != "");
        return verdict.Allows();
    }

    private static BoardDisc? ForRules(DiscData? disc) => disc?.mDisc is { } master
        ? new BoardDisc((int)master.type, master.m_disc_system_id, master.discSystem?.is_chain_repeat_validate == true)
        : null;

    private static string WarningOf(DiscVerdict verdict) => verdict switch
    {
        DiscVerdict.TooManySkills => MostSkills(DiscRules.MostSkills),
        DiscVerdict.SkillInLink => LanguageManager.Get("skillsInALink") + MostSkills(DiscRules.MostSkillsInALink),
        DiscVerdict.GenreInLink => LanguageManager.Get("zhuangbeiletongyileixingdisc"),
        DiscVerdict.RemixRepeated => LanguageManager.Get("zhuangbeitongleixingdisc"),
        DiscVerdict.FitsIdle => LanguageManager.Get("meiyoukeqianghuadeduixiang"),
        _ => "",
    };

    private static string MostSkills(int count) => LanguageManager.Get("yijingxidele@gejineng").Replace("@", $"{count}");

    private DiscVerdict Judge(int discId)
    {
        if (ForRules(Store.getDiscData(discId)) is not { } disc || Unit is not { mUnitData.SlotPattern: { } pattern } unit)
            return DiscVerdict.SlotClosed;
        var board = Store.GetUnitDiscArray(_unitID).Select(worn => worn?.discId == discId ? null : ForRules(worn));
        return DiscRules.Judge(disc, curSelectSlot, unit.starLevel, pattern.Slots, [.. board]);
    }
}

namespace Yorunami.Client;

// Whether a disc may go into the selected slot, and what the player is told if not.
public sealed partial class DiskControl
{
    public static int getUnityMasterId(int unitId) => Store.GetUserUnitData(unitId)?.mUnitId ?? UIIconFactory.NoUnit;

    public static MDisc? getCenterSlotDisk(int unitId) =>
        Store.GetUserUnitData(unitId) is { } unit ? DiscLogic.getCenterSlotDisk(unit) : null;

    /// <summary>The connection value of a slot from 1 to 6, or 0 for any other number. Slots of equal value are linked.</summary>
    public static int getSlotIndexValue(int slot, MUnitSlotPattern? pattern) => pattern?.Slots.ElementAtOrDefault(slot - 1) ?? 0;

    public List<int> getConnectSlotArr(int value) =>
        [.. Enumerable.Range(1, DiscRules.CentreSlot)
            .Where(slot => getSlotIndexValue(slot, Unit?.mUnitData?.SlotPattern) == value)];

    /// <param name="textWorning">
    /// Shows why the disc doesn't fit, or warns that it fits but would have no skill to strengthen there. The text is hidden if
    /// there is nothing to say.
    /// </param>
    public bool checkEquipEnable(int discId, Text? textWorning = null)
    {
        var verdict = Judge(discId);
        if (textWorning == null) return IsForServer(verdict);

        textWorning.Value = WarningOf(verdict);
        textWorning.Owner.SetActive(textWorning.Value != "");
        return verdict.Allows();
    }

    // The server tells the player why it refuses a repeated remix. It isn't asked about other discs that don't fit.
    private static bool IsForServer(DiscVerdict verdict) => verdict.Allows() || verdict == DiscVerdict.RemixRepeated;

    private static BoardDisc? ForRules(DiscData? disc)
    {
        if (disc?.mDisc is not { } master) return null;

        var isRepeatLimited = master.discSystem?.is_chain_repeat_validate == true;
        return new BoardDisc((int)master.type, master.m_disc_system_id, isRepeatLimited);
    }

    private static string WarningOf(DiscVerdict verdict) => verdict switch
    {
        DiscVerdict.TooManySkills => MostSkills(DiscRules.MostSkillsInRing),
        DiscVerdict.SkillInLink => LanguageManager.Get("skillsInALink") + MostSkills(DiscRules.MostSkillsInALink),
        DiscVerdict.GenreInLink => LanguageManager.Get("zhuangbeiletongyileixingdisc"),
        DiscVerdict.RemixRepeated => LanguageManager.Get("zhuangbeitongleixingdisc"),
        DiscVerdict.FitsIdle => LanguageManager.Get("meiyoukeqianghuadeduixiang"),
        _ => "",
    };

    private static string MostSkills(int count) => LanguageManager.Get("yijingxidele@gejineng").Replace("@", $"{count}");

    private DiscVerdict Judge(int discId)
    {
        var disc = ForRules(Store.getDiscData(discId));

        // If the disc or the unit is unknown, this is the verdict without a warning.
        if (disc is null || Unit is not { mUnitData.SlotPattern: { } pattern } unit) return DiscVerdict.SlotClosed;

        // The unit may already wear the disc in another slot. That slot counts as empty, because the disc would leave it.
        var board = Store.GetUnitDiscArray(_unitID).Select(worn => worn?.discId == discId ? null : ForRules(worn));
        return DiscRules.Judge(disc, curSelectSlot, unit.starLevel, pattern.Slots, [.. board]);
    }
}

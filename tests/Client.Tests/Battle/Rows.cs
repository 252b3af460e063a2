namespace Yorunami.Client.Tests;

/// <summary>Makes skills and buffs for tests. Like the game's own, they are read from rows of a table.</summary>
internal static class Rows
{
    public const int Endless = 9999999;

    private static int nextId = 900000;

    public static MActiveSkill Blow(float factor = 1, int range = 1) => Skill(factor, range: range);

    public static MActiveSkill Healing(float factor = 1, int wait = 0) =>
        Skill(factor, ESkillType.RESTORE, ESkillTargetType.FRIEND, wait: wait);

    public static MActiveSkill Raising() => Skill(0, ESkillType.RESURRECTION, ESkillTargetType.DEATH_FRIEND,
        buffs: Buff(EBuffTargetType.ResurrectionBuffLogic, 50, lasts: 1, every: 0, works: 1));

    /// <summary>Makes an active skill.</summary>
    /// <param name="wait">For how many milliseconds the skill can't be used again after a use.</param>
    /// <param name="belowHp">The percentage of HP below which a target must be for the skill to be used, or 0.</param>
    /// <param name="child">The row of a child skill, from <see cref="Child"/>.</param>
    public static MActiveSkill Skill(
        float factor = 1, ESkillType type = ESkillType.ATTACK, ESkillTargetType target = ESkillTargetType.RIVAL, int range = 1,
        int wait = 0, int buffRate = 100, ESkillActionType use = ESkillActionType.NONE, int useValue = 0, int belowHp = 0,
        string child = "", MAttachBuff? buffs = null, int priority = 0)
    {
        var condition = belowHp > 0 ? $"{belowHp},2,2" : "0,2,0";
        return Read<MActiveSkill>(28, $"{nextId++},skill,,,{priority},{wait},0,0,0,{(int)target},{range},1,{buffs?.id ?? 0},"
            + $"{buffRate},0,,{(int)type},{factor},2,2,{condition},,0,1,{(int)use},{useValue}{child}");
    }

    public static string Child(ESkillTargetType target, MAttachBuff buff) =>
        $"\n,,,,0,0,0,0,0,{(int)target},1,1,{buff.id},100,0,,4,0,2,0,0,2,0,,0,1,0,0";

    public static MPassiveSkill Passive(ESkillTriggerType trigger, MAttachBuff buff) =>
        Read<MPassiveSkill>(14, $"{nextId++},passive,,0,,{(int)trigger},0,0,3,1,{buff.id},,0,0");

    /// <summary>
    /// Makes a buff with a category of its own. If it acts at a moment of the turn, its times are counted in turns, and
    /// otherwise in milliseconds.
    /// </summary>
    /// <param name="percent">The buff's value, in per cent of the figure that its kind changes.</param>
    /// <param name="every">The time between two casts. A buff without it that counts milliseconds casts once.</param>
    /// <param name="rules">The columns from the condition to the rejection rule. "{id}" stands for the buff's own id.</param>
    public static MAttachBuff Buff(
        EBuffTargetType kind, int percent = 0, EComputingTimeType moment = EComputingTimeType.SkillComplete, int lasts = Endless,
        int? every = null, int works = 9999, int start = 0, bool isDebuff = false, int rate = 100,
        string rules = "0,0,0,0,0,0,0,0")
    {
        var id = nextId++;
        var counts = moment == EComputingTimeType.SkillComplete ? 1 : 2;
        var period = every is null ? "1,2" : $"{every},{counts}";
        Keep(id, Read<MAttachBuffCategory>(9, $"{id},category,,0,,0,{(isDebuff ? 2 : 1)},{(int)moment},{(int)kind}"));
        return Keep(id, Read<MAttachBuff>(27, $"{id},buff,,{id},0,{rate},1,{percent},{start},{counts},{lasts},{counts},{period},"
            + $"{works},,,{rules.Replace("{id}", $"{id}")},0,0"));
    }

    private static T Keep<T>(int id, T record) where T : MDataCache => MasterDataManage.GetHashtable<T>()![id] = record;

    private static T Read<T>(int columns, string rows) where T : MDataCache, new()
    {
        var header = string.Join(',', Enumerable.Range(0, columns).Select(column => $"c{column}"));
        using var table = new TableReader($"{header}\n{rows}\n");
        var record = new T();
        table.Read();
        record.Decode(table);
        return record;
    }
}

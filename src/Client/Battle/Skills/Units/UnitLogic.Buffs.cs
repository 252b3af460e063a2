namespace Yorunami.Client;

// The buffs that lie on the unit.
public abstract partial class UnitLogic
{
    private readonly List<BuffLogic> attachBuffs = [];
    private readonly List<BuffLogic> advancing = [];

    /// <summary>The taunt in force.</summary>
    public ProvocationBuffLogic? provocationBuff { get; set; }

    public BuffLogic? ResurrectionBuff { get; private set; }

    /// <summary>Dead, and with nothing on it that will bring it back.</summary>
    public bool IsDefeated => IsDead && !HasBuff(EBuffTargetType.ResurrectionBuffLogic);

    public bool IsAboutToRise => IsDead && !IsDefeated;

    /// <summary>Stunned, asleep or frozen.</summary>
    public bool IsKnockedOut =>
        HasBuff(EBuffTargetType.SleepBuffLogic) || HasBuff(EBuffTargetType.StunLogic) || HasBuff(EBuffTargetType.IceBuffLogic);

    /// <summary>The taunter, while there is one and it lives.</summary>
    public UnitLogic? Taunter => provocationBuff?.targetUnitLogic is { IsDead: false } taunter ? taunter : null;

    public void AddContinuousBuff(BuffLogic buff) => attachBuffs.Add(buff);

    public void RemoveBuff(BuffLogic buff)
    {
        foreach (var list in BuffLists) list.Remove(buff);
    }

    public List<BuffLogic> GetAllBuffs() => [.. BuffLists.SelectMany(list => list)];

    /// <summary>The first lasting buff of the record's category.</summary>
    public BuffLogic? FindBuff(MAttachBuff mAttachBuff) =>
        attachBuffs.Find(buff => buff.mAttachBuff.mAttachEffectCategoryId == mAttachBuff.mAttachEffectCategoryId);

    /// <summary>Battle milliseconds until the unit's skills are free again. A seal that counts turns is not waited for.</summary>
    public float SealLeft =>
        GetBuffOfTargetType(EBuffTargetType.SealBuffLogic) is { mAttachBuff.executeType: EExecuteType.TIME } seal ? seal.GetCDTimer() : 0;

    public bool HasBuff(EBuffTargetType kind) => GetBuffOfTargetType(kind) is not null;

    // Plain loops: this is asked in every fixed step, and must not allocate.
    public BuffLogic? GetBuffOfTargetType(EBuffTargetType targetType)
    {
        foreach (var list in BuffLists)
        {
            foreach (var buff in list)
            {
                if (buff.mAttachBuff.buffCategory?.targetType == targetType) return buff;
            }
        }

        return null;
    }

    public BuffLogic? GetBuffOfMId(int buffId) => GetAllBuffs().Find(buff => buff.mAttachBuff.id == buffId);

    public BuffLogic? GetBuffOfId(int buffId) => GetAllBuffs().Find(buff => buff.BuffId == buffId);

    public int GetBuffCount() => attachBuffs.Count;

    public int GetDebuffCount() => attachBuffs.Count(buff => buff.mAttachBuff.isDebuff);

    /// <summary>Takes every lasting buff off.</summary>
    public void RemoveAllBuff(bool isForce)
    {
        foreach (var buff in attachBuffs.ToArray())
        {
            if (isForce) buff.ForceUnstall(null);
            else buff.Unstall(null);
        }
    }

    /// <summary>Lets milliseconds pass for the lasting buffs, also for those behind one that ends now.</summary>
    public void CheckContinuousBuff(int deltaTime)
    {
        advancing.AddRange(attachBuffs);
        foreach (var buff in advancing) buff.CalculateCoolTime(deltaTime);
        advancing.Clear();
    }

    /// <param name="checkFirst">Counts only the buffs that have not been cast.</param>
    public void CalculateUnitApFullBuffs(bool checkFirst)
    {
        foreach (var buff in GetAPMaxRunBuffs())
        {
            if (!checkFirst || buff.GetExecuteNum() < 1) buff.CalculateTurn(null);
        }
    }

    public bool CheckResurrection() =>
        (ResurrectionBuff = GetBuffOfTargetType(EBuffTargetType.ResurrectionBuffLogic)) is not null;

    public void Resurrection()
    {
        ResurrectionBuff?.PublicCast(null);
        ResurrectionBuff = null;
    }
}

namespace Yorunami.Client;

public abstract partial class UnitLogic
{
    // The lasting buffs. BuffLists also has the buffs that act only once, for example when the unit is hurt.
    private readonly List<BuffLogic> attachBuffs = [];

    // A copy of the lasting buffs for the loop over them. It is kept, so that a step of the battle allocates nothing.
    private readonly List<BuffLogic> advancing = [];

    public ProvocationBuffLogic? provocationBuff { get; set; }

    public BuffLogic? ResurrectionBuff { get; private set; }

    public bool IsDefeated => IsDead && !HasBuff(EBuffTargetType.ResurrectionBuffLogic);

    public bool IsAboutToRise => IsDead && !IsDefeated;

    public bool IsKnockedOut =>
        HasBuff(EBuffTargetType.SleepBuffLogic) || HasBuff(EBuffTargetType.StunLogic) || HasBuff(EBuffTargetType.IceBuffLogic);

    public UnitLogic? Taunter => provocationBuff?.targetUnitLogic is { IsDead: false } taunter ? taunter : null;

    public void AddContinuousBuff(BuffLogic buff) => attachBuffs.Add(buff);

    public void RemoveBuff(BuffLogic buff)
    {
        foreach (var list in BuffLists) list.Remove(buff);
    }

    public List<BuffLogic> GetAllBuffs() => [.. BuffLists.SelectMany(list => list)];

    public BuffLogic? FindBuff(MAttachBuff mAttachBuff) =>
        attachBuffs.Find(buff => buff.mAttachBuff.mAttachEffectCategoryId == mAttachBuff.mAttachEffectCategoryId);

    /// <summary>
    /// The milliseconds of battle time until the seal on the unit ends. This is 0 if there is no seal, or if the seal lasts for
    /// turns.
    /// </summary>
    public float SealLeft
    {
        get
        {
            var seal = GetBuffOfTargetType(EBuffTargetType.SealBuffLogic);
            return seal is { mAttachBuff.executeType: EExecuteType.TIME } ? seal.GetCDTimer() : 0;
        }
    }

    public bool HasBuff(EBuffTargetType kind) => GetBuffOfTargetType(kind) is not null;

    public BuffLogic? GetBuffOfTargetType(EBuffTargetType targetType)
    {
        // Plain loops allocate nothing: this is asked in every step of the battle.
        foreach (var list in BuffLists)
        {
            foreach (var buff in list)
            {
                if (buff.mAttachBuff.buffCategory?.targetType == targetType) return buff;
            }
        }

        return null;
    }

    /// <param name="buffId">The id of the buff's record in the tables.</param>
    public BuffLogic? GetBuffOfMId(int buffId) => GetAllBuffs().Find(buff => buff.mAttachBuff.id == buffId);

    public BuffLogic? GetBuffOfId(int buffId) => GetAllBuffs().Find(buff => buff.BuffId == buffId);

    /// <summary>How many lasting buffs the unit has, debuffs included.</summary>
    public int GetBuffCount() => attachBuffs.Count;

    public int GetDebuffCount() => attachBuffs.Count(buff => buff.mAttachBuff.isDebuff);

    /// <summary>Takes every lasting buff off the unit.</summary>
    /// <param name="isForce">If this is true, a bomb doesn't explode when it is removed.</param>
    public void RemoveAllBuff(bool isForce)
    {
        foreach (var buff in attachBuffs.ToArray())
        {
            if (isForce) buff.ForceUnstall(turn: null);
            else buff.Unstall(turn: null);
        }
    }

    /// <summary>Lets some milliseconds pass for the lasting buffs, which may cast or end them.</summary>
    public void CheckContinuousBuff(int deltaTime)
    {
        advancing.AddRange(attachBuffs);
        foreach (var buff in advancing) buff.CalculateCoolTime(deltaTime);
        advancing.Clear();
    }

    /// <summary>Counts a turn of the buffs that act at a full energy bar.</summary>
    /// <param name="onlyNewBuffs">
    /// Whether buffs that have acted before are left out. This is so when the unit misses its turn.
    /// </param>
    public void CalculateUnitApFullBuffs(bool onlyNewBuffs)
    {
        foreach (var buff in GetAPMaxRunBuffs())
        {
            var isNew = buff.GetExecuteNum() < 1;
            if (isNew || !onlyNewBuffs) buff.CalculateTurn(turn: null);
        }
    }

    /// <summary>
    /// Looks for a buff that can bring the unit back, and keeps it for <see cref="Resurrection"/>. Returns whether there is one.
    /// </summary>
    public bool CheckResurrection()
    {
        ResurrectionBuff = GetBuffOfTargetType(EBuffTargetType.ResurrectionBuffLogic);
        return ResurrectionBuff is not null;
    }

    public void Resurrection()
    {
        ResurrectionBuff?.PublicCast(turn: null);
        ResurrectionBuff = null;
    }
}

namespace Yorunami.Client;

public abstract partial class UnitLogic
{
    /// <summary>The milliseconds from the moment when a unit's energy bar is full until the unit can act.</summary>
    public const int energyDelay = 100;

    private const int FillTimeAtSpeedOne = 500000;

    private float? fillTime;
    private bool hasCountedFullBar;

    /// <summary>The milliseconds for which the unit's energy bar has been filling.</summary>
    public float speedTime { get; private set; }

    /// <summary>
    /// The milliseconds that the unit's energy bar takes to fill. For a speed below 1 this is 0, because nothing can be divided
    /// by a speed of 0. No unit gets so slow in play: debuffs take only a part of its speed.
    /// </summary>
    public float maxSpeedTime => fillTime ??= unitData.totalSpeed >= 1 ? FillTimeAtSpeedOne / unitData.totalSpeed : 0;

    /// <summary>
    /// The seconds until the unit's energy bar is full, as the player counts them at the battle's present speed. During a pause
    /// they are counted at normal speed.
    /// </summary>
    public float SecondsToFullBar => Math.Max(0, maxSpeedTime - speedTime) / 1000 / Math.Max(Clock.Scale, 1);

    /// <summary>Whether the unit can act: its energy bar has been full for <see cref="energyDelay"/>.</summary>
    public virtual bool IsEnergyFull => speedTime - maxSpeedTime >= energyDelay;

    /// <summary>How full the unit's energy bar is, from 0 to 1.</summary>
    public float GetEnergy() => speedTime >= maxSpeedTime ? 1 : speedTime / maxSpeedTime;

    /// <summary>Fills the unit's energy bar as far as it would have filled in so many milliseconds.</summary>
    public void InitEnergy(float value)
    {
        speedTime = value;
        hasCountedFullBar = false;
    }

    public virtual void ClearEnergy() => InitEnergy(0);

    public void CalculateEnergy(float deltaTime)
    {
        if (status == UnitLogicActionStatus.Wait) speedTime = Math.Min(speedTime + deltaTime, maxSpeedTime + energyDelay);
    }

    public void AddSpeed(int speed)
    {
        unitData.additionalSpeed += speed;
        fillTime = null;
    }

    /// <summary>
    /// Counts a turn of the buffs that act at a full energy bar. Further calls do nothing until the bar has been emptied.
    /// </summary>
    public void CountFullBar()
    {
        if (hasCountedFullBar) return;
        hasCountedFullBar = true;
        CalculateUnitApFullBuffs(onlyNewBuffs: false);
    }
}

namespace Yorunami.Client;

// The energy bar, in milliseconds.
public abstract partial class UnitLogic
{
    /// <summary>How many milliseconds a unit's bar must have been full before the unit is ready.</summary>
    public const int energyDelay = 100;

    private const int FillTimeAtSpeedOne = 500000;

    private float? fillTime;
    private bool hasCountedFullBar;

    /// <summary>The milliseconds for which the bar has been filling.</summary>
    public float speedTime { get; private set; }

    /// <summary>
    /// The milliseconds that the bar takes to fill. It is 0 for a speed below 1, by which nothing can be divided. No unit gets so
    /// slow in play: the debuffs take only a part of its speed.
    /// </summary>
    public float maxSpeedTime => fillTime ??= unitData.totalSpeed >= 1 ? FillTimeAtSpeedOne / unitData.totalSpeed : 0;

    /// <summary>The seconds until the bar is full, as the player counts them at the battle's present speed.</summary>
    public float SecondsToFullBar => Math.Max(0, maxSpeedTime - speedTime) / 1000 / Math.Max(Clock.Scale, 1);

    public virtual bool IsEnergyFull => speedTime - maxSpeedTime >= energyDelay;

    /// <summary>How full the bar is, from 0 to 1.</summary>
    public float GetEnergy() => speedTime >= maxSpeedTime ? 1 : speedTime / maxSpeedTime;

    /// <summary>Sets the bar to a number of milliseconds.</summary>
    public void InitEnergy(float value)
    {
        speedTime = value;
        hasCountedFullBar = false;
    }

    public virtual void ClearEnergy() => InitEnergy(0);

    /// <summary>Lets the bar fill for some milliseconds, if the unit is waiting.</summary>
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
    /// Counts a turn of the buffs that act at a full bar. Further calls do nothing until the bar has been emptied.
    /// </summary>
    public void CountFullBar()
    {
        if (hasCountedFullBar) return;
        hasCountedFullBar = true;
        CalculateUnitApFullBuffs(checkFirst: false);
    }
}

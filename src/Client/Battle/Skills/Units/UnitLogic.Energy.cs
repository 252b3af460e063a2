namespace Yorunami.Client;

// The energy bar, in milliseconds.
public abstract partial class UnitLogic
{
    /// <summary>How long a unit stays at a full bar before it is ready.</summary>
    public const int energyDelay = 100;

    private const int FillTimeAtSpeedOne = 500000;

    private float? fillTime;
    private bool hasCountedFullBar;

    public float speedTime { get; private set; }

    /// <summary>The time that the bar takes to fill.</summary>
    public float maxSpeedTime => fillTime ??= unitData.totalSpeed >= 1 ? FillTimeAtSpeedOne / unitData.totalSpeed : 0;

    /// <summary>Of the player's time, at the battle's present speed.</summary>
    public float SecondsToFullBar => Math.Max(0, maxSpeedTime - speedTime) / 1000 / Math.Max(Clock.Scale, 1);

    public virtual bool IsEnergyFull => speedTime - maxSpeedTime >= energyDelay;

    /// <summary>The share of the bar that is filled.</summary>
    public float GetEnergy() => speedTime >= maxSpeedTime ? 1 : speedTime / maxSpeedTime;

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

    /// <summary>Counts a turn of the buffs that act at a full bar: once, however long the bar then stays full.</summary>
    public void CountFullBar()
    {
        if (!hasCountedFullBar)
        {
            hasCountedFullBar = true;
            CalculateUnitApFullBuffs(checkFirst: false);
        }
    }
}

namespace Yorunami.Client;

/// <summary>
/// Keeps the energies that the player spends in events. Between the server's replies, the client itself lets them recover.
/// </summary>
public sealed class EnManager : AbsSingleBase<EnManager>
{
    private readonly Dictionary<EnType, EnData> cache = new() { [EnType.raidEn] = new RaidEnData() };

    public enum EnType
    {
        raidEn,
    }

    public EnData GetEn(EnType type) => cache[type];

    /// <summary>An energy of the player. Its times are in whole seconds of the server's clock.</summary>
    public class EnData
    {
        private const int ForcedLimit = 999;

        public EnType type { get; init; }
        public int curValue { get; private set; }
        public int maxValue { get; } = 10;

        /// <summary>The seconds in which one point recovers.</summary>
        public int EnRecoveryTimesPerPoint { get; set; } = 360;

        /// <summary>When the last point recovered, or 0 if that isn't known. Then the next one is counted from now.</summary>
        public long lastRecoveryTime { get; set; }

        /// <summary>The seconds until the next point, as of the last update.</summary>
        public float surReciverTime { get; private set; }

        /// <summary>Adds the points that have recovered meanwhile, and returns this energy.</summary>
        /// <param name="time">The time until which points are added. Without it, this is the present.</param>
        public EnData Update(long? time = null)
        {
            long now = time ?? GlobalManager.GetInstance().NowTotalSeconds;
            if (lastRecoveryTime == 0 || lastRecoveryTime > now) lastRecoveryTime = now;
            if (curValue < maxValue && EnRecoveryTimesPerPoint > 0)
            {
                long points = (now - lastRecoveryTime) / EnRecoveryTimesPerPoint;
                curValue = (int)Math.Min(maxValue, curValue + points);
                lastRecoveryTime += points * EnRecoveryTimesPerPoint;
            }

            if (curValue >= maxValue) lastRecoveryTime = now;

            var isRecovering = curValue < maxValue && EnRecoveryTimesPerPoint > 0;
            surReciverTime = isRecovering ? lastRecoveryTime + EnRecoveryTimesPerPoint - now : 0;
            return this;
        }

        /// <summary>Whether the player had at least this many points of the energy at the last <see cref="Update"/>.</summary>
        public virtual bool CheckEnough(int value) => curValue >= value;

        /// <summary>Buys a refill, if this energy has one.</summary>
        public virtual void Buy() { }

        /// <summary>Spends no points. Nothing in the game calls it.</summary>
        public virtual bool Use(int value) => true;

        public virtual bool Add(int value) => Set(curValue + value, force: false);

        /// <summary>
        /// Sets how many points of this energy the player has. With <paramref name="force"/> these may be more than the maximum,
        /// as after a refill.
        /// </summary>
        public virtual bool Set(int value, bool force)
        {
            // First adds the points that have recovered until now to the old value. Otherwise the new value would get them.
            Update();
            curValue = Math.Clamp(value, 0, force ? ForcedLimit : maxValue);

            // The time until the next point depends on the new value.
            Update();
            PushEvent();
            return true;
        }

        public virtual void PushEvent() => GlobalEvent.inst.Dispatch(GlobalEventType.EnValueChange, this);
    }
}

namespace Yorunami.Client;

/// <summary>The energies of events, which recover by themselves between replies.</summary>
public sealed class EnManager : AbsSingleBase<EnManager>
{
    private readonly Dictionary<EnType, EnData> cache = new() { [EnType.raidEn] = new RaidEnData() };

    public enum EnType
    {
        raidEn,
    }

    public EnData GetEn(EnType type) => cache[type];

    /// <summary>One energy. Its times are whole server seconds.</summary>
    public class EnData
    {
        private const int ForcedLimit = 999;

        public EnType type { get; init; }
        public int curValue { get; private set; }
        public int maxValue { get; } = 10;
        public int EnRecoveryTimesPerPoint { get; set; } = 360;

        /// <summary>The moment from which the next point is counted; 0 starts counting now.</summary>
        public long lastRecoveryTime { get; set; }

        /// <summary>Seconds until the next point, as of the last update.</summary>
        public float surReciverTime { get; private set; }

        /// <summary>Credits the points due at <paramref name="time"/>; -1 is now.</summary>
        public EnData Update(long time = -1)
        {
            long now = time == -1 ? GlobalManager.GetInstance().NowTotalSeconds : time;
            if (lastRecoveryTime == 0 || lastRecoveryTime > now) lastRecoveryTime = now;
            if (curValue < maxValue && EnRecoveryTimesPerPoint > 0)
            {
                long points = (now - lastRecoveryTime) / EnRecoveryTimesPerPoint;
                curValue = (int)Math.Min(maxValue, curValue + points);
                lastRecoveryTime += points * EnRecoveryTimesPerPoint;
            }

            if (curValue >= maxValue) lastRecoveryTime = now;
            surReciverTime = curValue >= maxValue || EnRecoveryTimesPerPoint <= 0
                ? 0
                : lastRecoveryTime + EnRecoveryTimesPerPoint - now;
            return this;
        }

        /// <summary>Call <see cref="Update"/> first.</summary>
        public virtual bool CheckEnough(int value) => curValue >= value;

        public virtual void Buy() { }

        public virtual bool Use(int value) => true;

        public virtual bool Add(int value) => Set(curValue + value, force: false);

        /// <param name="force">The value may lie above the maximum, as after a refill.</param>
        public virtual bool Set(int value, bool force)
        {
            Update();
            curValue = Math.Clamp(value, 0, force ? ForcedLimit : maxValue);
            Update();
            PushEvent();
            return true;
        }

        public virtual void PushEvent() => GlobalEvent.inst.Dispatch(GlobalEventType.EnValueChange, this);
    }
}

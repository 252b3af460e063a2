namespace Yorunami.Client;

/// <summary>The energies of events, which recover by themselves between replies.</summary>
public sealed class EnManager : AbsSingleBase<EnManager>
{
    private readonly Dictionary<EnType, EnData> cache = new() { [EnType.raidEn] = new EnData() };

    public enum EnType
    {
        raidEn,
    }

    public EnData GetEn(EnType type) => cache[type];

    /// <summary>One energy. Its times are whole server seconds.</summary>
    public sealed class EnData
    {
        private const int ForcedLimit = 999;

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
            if (lastRecoveryTime == 0 || lastRecoveryTime > now)
                lastRecoveryTime = now;
            if (curValue < maxValue && EnRecoveryTimesPerPoint > 0)
            {
                long points = (now - lastRecoveryTime) / EnRecoveryTimesPerPoint;
                curValue = (int)Math.Min(maxValue, curValue + points);
                lastRecoveryTime += points * EnRecoveryTimesPerPoint;
            }

            if (curValue >= maxValue)
                lastRecoveryTime = now;
            surReciverTime = curValue >= maxValue ? 0 : lastRecoveryTime + EnRecoveryTimesPerPoint - now;
            return this;
        }

        /// <summary>Offers a refill when the energy is short. Call <see cref="Update"/> first.</summary>
        public bool CheckEnough(int value)
        {
            if (curValue < value)
                Offers.Priced("raidBoss7", DataManage.Parameters.fillRaidBossEnCost, Buy).Show();
            return curValue >= value;
        }

        public void Buy()
        {
            if (!ValidateManager.CoinIsEnough(DataManage.Parameters.fillRaidBossEnCost))
                Offers.Question("raidBoss12", () => Offers.OpenView(PrefabPaths.SHOP_COMMON_UI_PATH)).AsPurchase().Show();
            else if (SceneConstant.UIContainer.Get<RaidEventApi>() == null)
                SceneConstant.UIContainer.Add<RaidEventApi>().BuyRaidEn();
        }

        /// <param name="force">The value may lie above the maximum, as after a refill.</param>
        public void Set(int value, bool force)
        {
            Update();
            curValue = Math.Clamp(value, 0, force ? ForcedLimit : maxValue);
            Update();
            GlobalEvent.inst.Dispatch(GlobalEventType.EnValueChange, this);
        }
    }
}

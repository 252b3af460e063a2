/*
 * Fills one row of the monitor wall: SetData stores the raid data, then ComSet writes the boss and
 * its finder into the wired parts. Boss is looked up by data.bossId at each use, so it can be read
 * only after SetData.
 */
namespace Yorunami.Client;

public sealed partial class RaidEventView
{
    /// <summary>The base of all rows with a raid boss.</summary>
    public abstract class MItem : Component
    {
        [Wired] public BossPicture picture = null!;
        [Wired] public Image casing = null!;
        [Wired] public Sprite rareCasing = null!;
        [Wired] public Text bossName = null!, lv = null!, finderName = null!;
        [Wired] public ElementIcon bossStyleIcon = null!;
        [Wired] public BossGauge blood = null!;
        [Wired] public GameImage finderIcon = null!;

        private Sprite? usualCasing;

        public RaidEventData data { get; private set; } = null!;

        protected MRaidBoss Boss => MasterDataManage.Require<MRaidBoss>(data.bossId);

        public virtual void SetData(RaidEventData foundBoss)
        {
            data = foundBoss;
            ComSet();
        }

        private void ComSet()
        {
            picture.Show(Boss);
            // Only the first fill reads the casing, before any rare one replaces it. Read later, a
            // row that went from a rare boss to a common one would keep the rare casing.
            usualCasing ??= casing.Sprite;
            casing.Sprite = Boss.is_rare ? rareCasing : usualCasing;
            bossName.Value = Boss.name;
            lv.Value = $"Lv.{Boss.mEnemy.lv}";
            finderName.Value = data.finderName;
            RaidEventManager.SetBossIconStyle(bossStyleIcon, Boss.mEnemy.mElementalId);
            blood.Show(data);
            UIIconFactory.GetUserIcon(data.finderIcon, finderIcon, data.finderGender);
        }
    }
}

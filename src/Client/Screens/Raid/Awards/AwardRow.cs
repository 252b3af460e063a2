/*
 * Fills a row from one award: AwardBox builds the picture and supplies the name, while the award's
 * raid type, if it has one, picks the tag and its reason.
 */
namespace Yorunami.Client;

/// <summary>The row of a received reward. A mark tells what the player has got it for.</summary>
public sealed class AwardRow : Component
{
    private const float BoxScale = 0.8f;

    [Wired] public GameImage tagIcon = null!;
    [Wired] public Text mName = null!, count = null!, reason = null!;
    [Wired] public SceneObject iconPos = null!;

    public void SetData(AwardData award)
    {
        var box = AwardBox.Under(iconPos, award, BoxScale);
        // The row writes the amount into count, so the box's own number is hidden.
        box.numText.Owner.SetActive(false);
        mName.Value = box.dataName;
        count.Value = GameUtilTool.Times(award.amount);
        // A plain AwardData gives null here, which like def matches no case, so Tag isn't called.
        switch ((award as RaidAwardData)?.mType)
        {
            case RaidAwardData.MType.findRewards: Tag("raidDiscover_icon", "raidFound"); break;
            case RaidAwardData.MType.attackRewards: Tag("raidBattle_icon", "raidJoined"); break;
            case RaidAwardData.MType.killRewards: Tag("raidWin_icon", "raidCalmed"); break;
        }
    }

    private void Tag(string sprite, string key)
    {
        tagIcon.Owner.SetActive(true);
        tagIcon.ResetSprite(UIIconFactory.RAID_EVENT, sprite);
        reason.Value = LanguageManager.Get(key);
    }
}

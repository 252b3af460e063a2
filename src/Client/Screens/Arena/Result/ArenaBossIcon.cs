namespace Yorunami.Client;

/// <summary>An icon for a beaten bonus boss, which shows the boss's element.</summary>
public sealed class ArenaBossIcon : Component
{
    [Wired] public AlphaGroup CG = null!;
    [Wired] public List<Image> iconList = [];

    public void SetData(MEnemy enemy)
    {
        foreach (var (index, icon) in iconList.Index()) icon.Owner.SetActive((int)enemy.mElementalId == index + 1);
    }
}

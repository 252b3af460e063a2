namespace Yorunami.Client;

/// <summary>What the guilds of each band of places will get at the week's end.</summary>
public sealed class AwardPreList : Component
{
    [Wired] public SceneObject content = null!;
    [Wired] public RankBand itemPrefab = null!;

    public void Refresh()
    {
        GameUtilTool.ClearChild(content, isImmediate: true);
        var (first, own) = (1, RaidEventManager.GetInstance().societyRanking);
        foreach (var band in MasterDataManage.All<MRaidBossSocietyPtReward>().OrderBy(band => band.ranking))
        {
            // A guild without a place gets nothing, though its stand-in number lies in the last band.
            var isOwn = own >= first && own <= band.ranking && own < RaidPlace.None;
            itemPrefab.CopyTo(content).SetData(band, first, isOwn);
            first = band.ranking + 1;
        }
    }
}

namespace Yorunami.Client;

/// <summary>Lists the rewards that the guilds will get at the end of the week. There is a row for each range of places.</summary>
public sealed class AwardPreList : Component
{
    [Wired] public SceneObject content = null!;
    [Wired] public RankBand itemPrefab = null!;

    public void Refresh()
    {
        GameUtilTool.ClearChild(content, isImmediate: true);
        var own = RaidEventManager.GetInstance().societyRanking;
        var first = 1;
        foreach (var band in MasterDataManage.All<MRaidBossSocietyPtReward>().OrderBy(band => band.ranking))
        {
            // A guild without a place gets nothing. But the number that stands for this lies in the last range.
            var hasOwnGuild = own >= first && own <= band.ranking && own < RaidPlace.None;
            itemPrefab.CopyTo(content).SetData(band, first, hasOwnGuild);
            first = band.ranking + 1;
        }
    }
}
